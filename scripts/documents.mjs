// Turns the texts in dev/documents/ into the PDF documents that the simulated back-end serves.
import { readdirSync, readFileSync } from "node:fs";
import { basename, join } from "node:path";
import { chromium } from "playwright-core";
import { installBrowser, root } from "./setup.mjs";

const style = `
  body { font: 11pt/1.8 "Noto Sans CJK SC", sans-serif; color: #222; }
  h1 { font-size: 18pt; line-height: 1.4; text-align: center; margin: 0 0 8pt; }
  h1 + p { text-align: center; color: #777; font-size: 9.5pt; text-indent: 0; }
  h2 { font-size: 12.5pt; margin: 16pt 0 4pt; break-after: avoid; }
  p { margin: 4pt 0; text-indent: 2em; text-align: justify; }
  table { width: 100%; border-collapse: collapse; margin: 8pt 0; font-size: 10pt; }
  td { border: 0.5pt solid #bbb; padding: 4pt 8pt; }
`;

const escaped = (text) => text.replaceAll("&", "&amp;").replaceAll("<", "&lt;");

/** Converts one line of a text: "# " begins a heading, "| " a row of a table, and ** encloses bold words. */
function toHtml(line) {
  const text = escaped(line).replace(/\*\*(.+?)\*\*/g, "<b>$1</b>");
  if (text.startsWith("# ")) return `<h2>${text.slice(2)}</h2>`;
  if (!text.startsWith("| ")) return `<p>${text}</p>`;
  const cells = text.split("|").slice(1, -1);
  return `<table><tr>${cells.map((cell) => `<td>${cell.trim()}</td>`).join("")}</tr></table>`;
}

function documentOf(text) {
  const [title, ...lines] = text.trim().split("\n");
  const body = lines.map(toHtml).join("").replaceAll("</table><table>", "");
  return `<!doctype html><html lang="zh-CN"><title>${escaped(title)}</title><style>${style}</style><h1>${escaped(title)}</h1>${body}</html>`;
}

await installBrowser();
const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
const page = await browser.newPage();
const sources = join(root, "dev/documents");
for (const file of readdirSync(sources)) {
  await page.setContent(documentOf(readFileSync(join(sources, file), "utf8")));
  await page.pdf({
    path: join(root, "dev/files/documents", `${basename(file, ".txt")}.pdf`),
    format: "A4",
    margin: { top: "20mm", bottom: "20mm", left: "18mm", right: "18mm" },
  });
}
await browser.close();
