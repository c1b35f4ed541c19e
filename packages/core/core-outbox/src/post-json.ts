import type {Reception} from './outbox';

const TIMEOUT_MS = 30_000;
/** A page that is being closed may still send this much. */
const KEEPALIVE_LENGTH = 15_000;

/** The receiver read the parcel and doesn't want it, now or later. */
const REFUSALS: ReadonlySet<number> = new Set([400, 413, 422]);

/** Posts to a service of the team: without the customer's token, and without telling of failures. */
export const postJson = async (
  url: string,
  content: unknown,
  headers?: Readonly<Record<string, string>>,
): Promise<Reception> => {
  const body = JSON.stringify(content);
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), TIMEOUT_MS);
  try {
    const {ok, status} = await fetch(url, {
      method: 'POST',
      headers: {'Content-Type': 'application/json', ...headers},
      body,
      keepalive: body.length < KEEPALIVE_LENGTH,
      credentials: 'omit',
      signal: controller.signal,
    });
    if (ok) return 'taken';
    return REFUSALS.has(status) ? 'refused' : 'later';
  } catch {
    return 'later';
  } finally {
    clearTimeout(timer);
  }
};
