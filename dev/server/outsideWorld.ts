import { Backend } from "../backend/Backend";
import { sendUploadedPicture } from "../backend/endpoints/user/uploads";
import { HttpExchange, type Middleware } from "../backend/HttpExchange";
import { serveFolder } from "./folders";
import { serveLocalWeb } from "./localWeb";
import { TestHandles } from "./TestHandles";
import { sendUpdatePackage } from "./updatePackage";

const SITES = `${__dirname}/../sites`;
const FILES = `${__dirname}/../files`;
/** Addresses that control the simulated servers. Deeper paths, such as /dev/host/…, are code that Metro serves. */
const HANDLES = /^\/dev\/\w+$/;

/**
 * Simulates everything that the app talks to: the back-end under /api/, web sites under /sites/, documents, pictures
 * and update packages under /files/, and the app's own web files under /local-web/. Addresses under /dev/ control these
 * servers. All other requests go to `app`, which serves the app itself.
 */
export function outsideWorld(app: Middleware): Middleware {
  const backend = new Backend();
  const handles = new TestHandles(backend);
  return (request, response, next) => {
    const exchange = new HttpExchange(request, response);
    const answer = () => {
      if (exchange.path.startsWith("/api/")) return handles.exchange(exchange);
      if (HANDLES.test(exchange.path)) return handles.steer(exchange);
      if (exchange.path.startsWith("/local-web/")) return serveLocalWeb(exchange, "/local-web/");
      if (exchange.path.startsWith("/sites/")) return serveFolder(exchange, SITES, "/sites/");
      if (exchange.path.startsWith("/files/uploads/")) return sendUploadedPicture(exchange);
      if (exchange.path.endsWith(".apk")) return sendUpdatePackage(exchange);
      if (exchange.path.startsWith("/files/")) return serveFolder(exchange, FILES, "/files/");
      return undefined;
    };
    const answering = answer();
    if (!answering) return app(request, response, next);
    answering.catch((error: unknown) => {
      console.error(`${exchange.method} ${exchange.path}:`, error);
      if (!response.headersSent) exchange.send(500, { error: String(error) });
    });
  };
}
