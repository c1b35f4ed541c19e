/** An enum, so that a number gives its name too. */
export enum EResponseStatusCode {
  BAD_REQUEST = 400,
  UNAUTHORIZED = 401,
  FORBIDDEN = 403,
  NOT_FOUND = 404,
  BUSINESS_ERROR = 422,
  TOO_MANY_REQUESTS = 429,
  INTERNAL_SERVER_ERROR = 500,
}

export const StatusCode = {
  NOT_FOUND: EResponseStatusCode.NOT_FOUND,
  UNAUTHORIZED: EResponseStatusCode.UNAUTHORIZED,
  CONFLICT: 409,
  /** The server rejected the request with a message for the customer. */
  COMMON: EResponseStatusCode.BUSINESS_ERROR,
} as const;
