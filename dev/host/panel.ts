/*
 * Draws the phone's questions and notes over the app's page. `add` builds both kinds of panel, and
 * the role decides the position and whether the app is blocked. No list of open panels is kept:
 * `coverApp` looks in the document, so it has to run after a dialog is added or removed.
 */
import type { Question } from "./Phone";

/** In milliseconds. How long a note is shown. */
const NOTE_TIME = 3000;

const style = `
  .simulated-phone {
    position: fixed; left: 50%; transform: translateX(-50%); z-index: 2147483000; box-sizing: border-box;
    width: min(343px, calc(100vw - 32px)); max-height: calc(100vh - 48px); overflow: auto; padding: 14px;
    font: 14px/1.5 system-ui, sans-serif; color: #e8eaf0; background: #232733;
    border: 1px dashed #7f8aa8; border-radius: 12px;
  }
  .simulated-phone[role="dialog"] { bottom: 24px; box-shadow: 0 12px 40px rgba(0, 0, 0, 0.45); }
  .simulated-phone[role="status"] { top: 12px; padding: 8px 14px; pointer-events: none; }
  .simulated-phone small { color: #9aa5c4; letter-spacing: 1px; }
  .simulated-phone b { display: block; font-size: 16px; }
  .simulated-phone p { margin: 4px 0 0; word-break: break-all; }
  .simulated-phone iframe { width: 100%; height: 50vh; margin-top: 10px; border: 0; background: #fff; }
  .simulated-phone div { display: grid; gap: 8px; margin-top: 12px; }
  .simulated-phone div.many { grid-template-columns: 1fr 1fr; }
  .simulated-phone button {
    padding: 9px 4px; font: inherit; color: #fff; background: #3b4257; border: 0; border-radius: 8px; cursor: pointer;
  }
  .simulated-phone button:hover { background: #4d5672; }
`;

/** Shows a question until an outcome is pressed. The app can't be used meanwhile, as if another app covered it. */
export function showQuestion({ title, text, pageAddress, outcomes }: Question): void {
  const panel = add("dialog", title, text);
  if (pageAddress) {
    const page = document.createElement("iframe");
    page.src = pageAddress;
    panel.append(page);
  }
  const choices = document.createElement("div");
  // More than six outcomes are laid out in two columns. The identity card scanner has 9 * 2 + 1 =
  // 19, the one-tap login only five.
  choices.className = Object.keys(outcomes).length > 6 ? "many" : "";
  for (const { label, happens } of Object.values(outcomes)) {
    const button = element("button", label);
    button.onclick = () => {
      // The panel has to be gone before `coverApp` looks for dialogs. The outcome runs last, so
      // the app is usable again when the event arrives, and a new question can cover it afresh.
      panel.remove();
      coverApp();
      happens?.();
    };
    choices.append(button);
  }
  panel.append(choices);
  coverApp();
}

function coverApp(): void {
  // If two questions are open, answering one leaves the app covered until the other is answered
  // too.
  const isCovered = document.querySelector('.simulated-phone[role="dialog"]') !== null;
  // Panels are appended to the body rather than to `root`, so their buttons still work while the
  // app is inert.
  document.getElementById("root")?.toggleAttribute("inert", isCovered);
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
  // Set as text, so a label or title with angle brackets isn't read as HTML.
  made.textContent = text;
  return made;
}
