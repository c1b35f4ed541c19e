export type WebSource = {readonly uri: string; readonly headers?: Readonly<Record<string, string>>};

/** Maximum wait for the chat session, and then again for its page. */
export const CHAT_TIMEOUT_MS = 15_000;

/** What failed: the request for the session, or loading its page. */
export type ChatErrorType = 'session' | 'page';

export type ChatState =
  | {readonly type: 'LoadSession'; readonly data?: undefined}
  | {readonly type: 'LoadContent' | 'Ready'; readonly data: {readonly webSource: WebSource}}
  | {readonly type: 'Error'; readonly data: {readonly errorType: ChatErrorType}};

export const makeLoadSessionState = (): ChatState => ({type: 'LoadSession'});
export const makeLoadContentState = (webSource: WebSource): ChatState => ({
  type: 'LoadContent',
  data: {webSource},
});
export const makeReadyState = (webSource: WebSource): ChatState => ({type: 'Ready', data: {webSource}});
export const makeErrorState = (errorType: ChatErrorType): ChatState => ({type: 'Error', data: {errorType}});
