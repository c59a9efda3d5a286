const TIMED_OUT = 408;

export interface HttpRequest {
  url: string;
  method?: string;
  headers?: Record<string, string>;
  body?: string;
  /** Milliseconds; requests that hold the page until the reply know none. */
  timeout?: number;
  /** False holds the page until the reply is there. */
  async?: boolean;
}

export interface HttpReply {
  /** 0 when no server could be reached, 408 also when the time was over. */
  status: number;
  body: string;
}

/** Answers exactly once. */
type SendHttp = (request: HttpRequest, answer: (reply: HttpReply) => void) => void;

/** Talks to servers. Tests put a `send` of their own in. */
export const http: { send: SendHttp } = { send: sendFromPage };

function sendFromPage(
  { url, method = 'GET', headers = {}, body, timeout = 0, async = true }: HttpRequest,
  answer: (reply: HttpReply) => void,
): void {
  let answered = false;
  const settle = (status: number, text = '') => {
    if (answered) return;
    answered = true;
    answer({ status, body: text });
  };
  const request = new XMLHttpRequest();
  if (async) {
    request.onload = () => settle(request.status, request.responseText);
    request.onerror = () => settle(0);
    request.onabort = () => settle(0);
    request.ontimeout = () => settle(TIMED_OUT);
  }
  let sent = false;
  try {
    request.open(method.toUpperCase(), url, async);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    if (async) request.timeout = timeout;
    request.send(body);
    sent = true;
  } catch {
    // A bad address, or no reply to a request that holds the page.
  }
  if (!sent) settle(0);
  else if (!async) settle(request.status, request.responseText);
}
