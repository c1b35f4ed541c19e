import type {DeliveryResult} from './outbox';

const TIMEOUT_MS = 30_000;
/** Maximum length of a request body that the browser still sends while the page closes. */
const MAX_KEEPALIVE_LENGTH = 15_000;

/** Status codes with which the server refuses the content, so a retry is useless. */
const REFUSAL_STATUSES: ReadonlySet<number> = new Set([400, 413, 422]);

/** Sends data to one of our own servers, without the customer's token and without error messages. */
export const postJson = async (
  url: string,
  content: unknown,
  headers?: Readonly<Record<string, string>>,
): Promise<DeliveryResult> => {
  const body = JSON.stringify(content);
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), TIMEOUT_MS);
  try {
    const {ok, status} = await fetch(url, {
      method: 'POST',
      headers: {'Content-Type': 'application/json', ...headers},
      body,
      keepalive: body.length < MAX_KEEPALIVE_LENGTH,
      credentials: 'omit',
      signal: controller.signal,
    });
    if (ok) return 'taken';
    return REFUSAL_STATUSES.has(status) ? 'refused' : 'later';
  } catch {
    return 'later';
  } finally {
    clearTimeout(timer);
  }
};
