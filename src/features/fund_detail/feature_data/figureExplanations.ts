/** Explains the figures about a fund's risk, in their order on the page. */
export const figureExplanations = [
  "波动率：表示收益率变化程度的指标，直观地描述风险。波动率越大，风险相应越高",
  "夏普比率：表示每承受一单位风险，预期可以拿到多少超额收益。夏普比例越大，说明基金性价比越高",
  "最大回撤：表示基金净值从最高到最低的下降幅度。历史最大回撤越大说明风险控制能力越差",
];
