import { plain } from "./app.js";

const amounts = new Intl.NumberFormat("zh-CN", { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** Formats an amount as "1,234.50", or as "--" if it is unknown. */
export const amountOf = (value) => (value === undefined ? "--" : amounts.format(value));

/** Adds amounts without rounding errors. */
export const sumOf = (values) => values.reduce((cents, value) => cents + Math.round(value * 100), 0) / 100;

/** Colours a text red for a rise, and green for a fall. */
const coloured = (text, value) => `<span class="${value > 0 ? "rise" : value < 0 ? "fall" : ""}">${plain(text)}</span>`;

/** Formats a profit, which is a number or the back-end's text. */
export function profitOf(profit) {
  if (typeof profit !== "number") return coloured(profit, Number.parseFloat(profit));
  return coloured((profit > 0 ? "+" : "") + amountOf(profit), profit);
}

/** Formats a change in percent. */
export function changeOf(value) {
  if (value === undefined || value === null) return "--";
  return coloured(`${value > 0 ? "+" : ""}${value.toFixed(2)}%`, value);
}

/** Returns amounts in a row, each under its name. The given amounts are HTML. */
export const figures = (pairs) => `
  <div class="figures">
    ${pairs.map(([name, value]) => `<div><span class="faint">${name}</span><b>${value}</b></div>`).join("")}
  </div>`;
