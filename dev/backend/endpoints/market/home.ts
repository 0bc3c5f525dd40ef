import type { Endpoints } from "../../endpoint";
import { fundOf, isMoneyFund } from "../../funds/funds";
import { changeOver } from "../../funds/netValues";
import { latestNews, newsAbout } from "../../funds/news";
import { openFunds } from "./lists";
import { ownQuote } from "./ownHoldings";

/** Endpoints for popular funds, news, adverts, and the newest version of the app. */
export function registerHome({ get, post }: Endpoints): void {
  get("/market/follow/home", (call) => ({
    hotFundList: openFunds(call.world.funds)
      .filter((fund) => fund.shareClass === "A" && !isMoneyFund(fund))
      .sort((one, two) => two.buyers - one.buyers)
      .slice(0, 6)
      .map((fund) => ({ code: fund.code, name: fund.name, change: changeOver(fund, "year") })),
    userQuote: ownQuote(call),
    newsInfoList: latestNews(5, call.origin),
  }));

  post("/market/news/productNews", ({ world, body, origin }) => ({
    newsInfoList: body.productCode ? newsAbout(fundOf(world, body.productCode), origin) : latestNews(20, origin),
  }));

  // `beginImg` is a full address, or a path on this server such as "/files/market/splash.svg".
  get("/config/deploy/beginPage", ({ world, origin }) =>
    world.adverts.map((advert) => ({ ...advert, beginImg: advert.beginImg?.replace(/^\//, `${origin}/`) })),
  );

  // Android downloads an update package. iOS opens a web page, in place of the page in the App Store.
  get("/config/version/queryVersion", ({ world, params, origin }) => ({
    downloadAddress: origin + (params.platFormEnum === "IOS" ? "/sites/promotion/" : "/files/app/chengzhou.apk"),
    ...world.appVersion,
  }));
}
