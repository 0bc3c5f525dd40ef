import type { Backend } from "../backend/Backend";
import { clockLead, currentTime } from "../backend/clock";
import type { HttpExchange } from "../backend/HttpExchange";

/** A reply that a test or a developer wants in place of the usual one. */
export interface ScriptedReply {
  method?: string;
  /** Requests whose path ends with this text get the reply. */
  path: string;
  /** How many requests get this reply. `undefined` means one. */
  times?: number;
  delayMs?: number;
  /** Whether the reply waits for `POST /dev/settle`. */
  held?: boolean;
  status?: number;
  headers?: Record<string, string>;
  body?: unknown;
  /** Whether the connection breaks before the back-end gets the request. */
  drop?: boolean;
  /** Whether the reply is lost after the back-end has carried out the request. */
  dropReply?: boolean;
}

export interface RecordedRequest {
  time: number;
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, unknown>;
  body: unknown;
  status: number | null;
}

/** Lets tests control the back-end, and records the requests that it gets. */
export class TestHandles {
  private replies: ScriptedReply[] = [];
  private requests: RecordedRequest[] = [];
  /** Completes when held replies may be sent. */
  private released: Promise<void> | undefined;
  private release: () => void = () => {};
  private underWay = new Set<Promise<void>>();

  constructor(private readonly backend: Backend) {
    this.hold();
  }

  private hold(): void {
    this.released = new Promise((resolve) => {
      this.release = resolve;
    });
  }

  /** Records a request to the back-end, and answers it with a scripted reply or as usual. */
  exchange(exchange: HttpExchange): Promise<void> {
    const answering = this.answer(exchange).finally(() => this.underWay.delete(answering));
    this.underWay.add(answering);
    return answering;
  }

  private async answer(exchange: HttpExchange): Promise<void> {
    const record: RecordedRequest = {
      time: currentTime(),
      method: exchange.method,
      path: exchange.path,
      query: Object.fromEntries(exchange.query),
      headers: exchange.headers,
      body: await exchange.json(),
      status: null,
    };
    this.requests.push(record);
    const reply = this.takeReply(exchange);
    if (reply?.delayMs) await new Promise((resolve) => setTimeout(resolve, reply.delayMs));
    if (reply?.held) await this.released;
    if (reply?.drop) return exchange.drop();
    if (reply && (reply.status !== undefined || reply.body !== undefined || reply.headers)) {
      exchange.send(reply.status ?? 200, reply.body ?? "", reply.headers);
    } else {
      if (reply?.dropReply) exchange.send = () => exchange.drop();
      await this.backend.answer(exchange);
    }
    record.status = exchange.status;
  }

  async steer(exchange: HttpExchange): Promise<void> {
    // Other machines, such as a phone, get this reply too, because public/index.html loads it as a script.
    if (exchange.path === "/dev/clock") {
      return exchange.send(200, `clockLead = ${clockLead()};`, { "Content-Type": "text/javascript" });
    }
    if (!exchange.isFromThisMachine) return exchange.send(403, { error: "Only from this machine" });
    switch (`${exchange.method} ${exchange.path}`) {
      case "POST /dev/reset": {
        const { clock } = ((await exchange.json()) ?? {}) as { clock?: string };
        this.replies = [];
        this.requests = [];
        this.backend.reset(clock);
        return exchange.send(200, {});
      }
      case "POST /dev/replies":
        this.replies.push((await exchange.json()) as ScriptedReply);
        return exchange.send(200, {});
      case "POST /dev/settle":
        this.release();
        while (this.underWay.size > 0) await Promise.allSettled(this.underWay);
        this.hold();
        return exchange.send(200, {});
      case "GET /dev/requests": {
        const path = exchange.query.get("path") ?? "";
        return exchange.send(
          200,
          this.requests.filter((request) => request.path.endsWith(path)),
        );
      }
      case "PATCH /dev/state":
        this.backend.merge((await exchange.json()) as object);
        return exchange.send(200, {});
      default:
        return exchange.send(404, { error: "No such handle" });
    }
  }

  private takeReply({ method, path }: HttpExchange): ScriptedReply | undefined {
    const reply = this.replies.find(
      (scripted) => path.endsWith(scripted.path) && (scripted.method ?? method).toUpperCase() === method,
    );
    if (reply) {
      reply.times = (reply.times ?? 1) - 1;
      if (reply.times <= 0) this.replies.splice(this.replies.indexOf(reply), 1);
    }
    return reply;
  }
}
