import { type HttpReply, type HttpRequest, http } from '../../engine';
import type { Answer } from '../channel/empty-operations';

const DONE = 200;
const TIMED_OUT = 408;

interface JsonRequest extends Omit<HttpRequest, 'body'> {
  data: object;
}

/** Sends `data` as JSON. `done` gets the parsed reply; `failed` gets the error, also if the reply isn't JSON. */
export function sendJson({ data, ...request }: JsonRequest, done?: Answer, failed?: Answer): void {
  http.send({ ...request, body: JSON.stringify(data) }, (reply) => {
    const { record, failure } = read(reply);
    if (failure) failed?.(failure);
    else done?.(record);
  });
}

function read(reply: HttpReply): { record?: unknown; failure?: unknown } {
  if (reply.status === TIMED_OUT) return { failure: { message: '请求超时', status: TIMED_OUT } };
  if (reply.status !== DONE) return { failure: reply };
  try {
    return { record: JSON.parse(reply.body) };
  } catch (failure) {
    return { failure };
  }
}
