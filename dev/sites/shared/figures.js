import { plain } from "./app.js";

const amounts = new Intl.NumberFormat("zh-CN", { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** "1,234.50", or "--" for what isn't known yet. */
export const amountOf = (value) => (value === undefined ? "--" : amounts.format(value));

/** The sum of amounts, to the cent. */
export const sumOf = (values) => values.reduce((cents, value) => cents + Math.round(value * 100), 0) / 100;

/** Red when it rises and green when it falls. */
const coloured = (text, value) => `<span class="${value > 0 ? "rise" : value < 0 ? "fall" : ""}">${plain(text)}</span>`;

/** A profit: an amount, or its text as the back-end wrote it. */
export function profitOf(profit) {
  if (typeof profit !== "number") return coloured(profit, Number.parseFloat(profit));
  return coloured((profit > 0 ? "+" : "") + amountOf(profit), profit);
}

/** A change in per cent. */
export function changeOf(value) {
  if (value === undefined || value === null) return "--";
  return coloured(`${value > 0 ? "+" : ""}${value.toFixed(2)}%`, value);
}

/** Amounts side by side under their names; each is HTML. */
export const figures = (pairs) => `
  <div class="figures">
    ${pairs.map(([name, value]) => `<div><span class="faint">${name}</span><b>${value}</b></div>`).join("")}
  </div>`;
