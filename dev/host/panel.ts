import type { Question } from "./Phone";

const NOTE_TIME = 3000;

const style = `
  .simulated-phone { position: fixed; left: 50%; transform: translateX(-50%); width: min(343px, calc(100vw - 32px));
    box-sizing: border-box; max-height: calc(100vh - 48px); overflow: auto; z-index: 2147483000; font: 14px/1.5 system-ui, sans-serif; color: #e8eaf0;
    background: #232733; border: 1px dashed #7f8aa8; border-radius: 12px; padding: 14px; }
  .simulated-phone[role="dialog"] { bottom: 24px; box-shadow: 0 12px 40px rgba(0, 0, 0, 0.45); }
  .simulated-phone[role="status"] { top: 12px; padding: 8px 14px; pointer-events: none; }
  .simulated-phone small { color: #9aa5c4; letter-spacing: 1px; }
  .simulated-phone b { display: block; font-size: 16px; }
  .simulated-phone p { margin: 4px 0 0; word-break: break-all; }
  .simulated-phone iframe { width: 100%; height: 50vh; margin-top: 10px; border: 0; border-radius: 6px; background: #fff; }
  .simulated-phone button { display: block; width: 100%; margin-top: 8px; padding: 9px; font: inherit; color: #fff;
    background: #3b4257; border: 0; border-radius: 8px; cursor: pointer; }
  .simulated-phone.many button { display: inline-block; width: 49%; margin-right: 1%; padding: 9px 2px; font-size: 13px; }
  .simulated-phone button:hover { background: #4d5672; }
`;

/** Stays until one of its outcomes is pressed. */
export function showQuestion({ title, text, pageAddress, outcomes }: Question): void {
  const panel = add("dialog", title, text);
  if (pageAddress) {
    const page = document.createElement("iframe");
    page.src = pageAddress;
    panel.append(page);
  }
  const choices = Object.values(outcomes);
  if (choices.length > 6) panel.classList.add("many");
  for (const { label, happens } of choices) {
    const button = document.createElement("button");
    button.textContent = label;
    button.onclick = () => {
      panel.remove();
      happens?.();
    };
    panel.append(button);
  }
}

export function showNote(text: string): void {
  const panel = add("status", text);
  setTimeout(() => panel.remove(), NOTE_TIME);
}

function add(role: "dialog" | "status", title: string, text = ""): HTMLElement {
  const panel = document.createElement("section");
  panel.className = "simulated-phone";
  panel.setAttribute("role", role);
  panel.setAttribute("aria-label", `模拟手机：${title}`);
  panel.append(element("style", style), element("small", "模拟手机"), element("b", title), element("p", text));
  document.body.append(panel);
  return panel;
}

function element(tag: string, text: string): HTMLElement {
  const made = document.createElement(tag);
  made.textContent = text;
  return made;
}
