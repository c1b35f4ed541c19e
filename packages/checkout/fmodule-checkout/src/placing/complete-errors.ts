import {parseJSON} from '@lmco/core-runtime';

export const COMPLETION_ERROR_CODES = {
  IN_PROGRESS: 'completion_in_progress',
  COMPLETED: 'order_is_completed',
  /** It isn't what the customer has pressed for any more. */
  CHANGED: 'order_changed',
} as const;

type Body = Readonly<Record<string, unknown>>;
const isRecord = (value: unknown): value is Body => typeof value === 'object' && value !== null;

/** Nothing for a text that is no JSON, and for one that says nothing. */
export const getParsedCompleteResponse = (body: string): Body | undefined => {
  const parsed = parseJSON(body);
  return parsed.ok && isRecord(parsed.success) ? parsed.success : undefined;
};

export const isOrderCompleteError = (body: unknown): boolean =>
  isRecord(body) && Boolean(body.errors || body.errorMessages);

/** For the app: what the service wants said to the customer stands beside it. */
export const getErrorCode = (body: string): string => {
  const messages = getParsedCompleteResponse(body)?.errorMessages;
  const first: unknown = Array.isArray(messages) ? messages[0] : undefined;
  const code = isRecord(first) ? first.code : undefined;
  return typeof code === 'string' ? code : '';
};

const WINDOW_IS_GONE = 'выбранный интервал стал недоступен для доставки';

export const isDeliveryWindowsBackendValidationError = (body: unknown): boolean => {
  const errors = isRecord(body) ? body.errors : undefined;
  const text = isRecord(errors) ? errors.shipments : undefined;
  return typeof text === 'string' && text.toLowerCase().includes(WINDOW_IS_GONE);
};
