import * as z from '@lmco/core-schema';

export const askAppReviewMinIntervalHours = 24;
export const millisecondsInHour = 3_600_000;
/** Minimum number of orders. After the first one, the customer hardly knows the app. */
export const askAppReviewOrdersDelay = 2;
/** From this number of orders on, the customer can turn off the question forever. */
export const stopAskAppReviewOrdersCount = 9;

const StopAskReviewData = z.object({
  withStopAskReviewButtonUsers: z.catch(z.array(z.string()), []),
  stopAskReviewUsers: z.catch(z.array(z.string()), []),
  lastAskReviewTimestamp: z.catch(z.record(z.string(), z.number()), {}),
});
/** One record for all customers of this device. */
export type StopAskReviewData = z.infer<typeof StopAskReviewData>;

const NO_STOP_DATA: StopAskReviewData = {
  stopAskReviewUsers: [],
  withStopAskReviewButtonUsers: [],
  lastAskReviewTimestamp: {},
};

export const parseStopAskReviewData = (text: string | null | undefined): StopAskReviewData =>
  z.readJSON(StopAskReviewData, text) ?? NO_STOP_DATA;

type Data = {
  readonly userId: string;
  readonly userCompletedOrdersCount: number;
  readonly stopAskReviewData: StopAskReviewData;
};

export type State = {readonly type: 'INIT'} | {readonly type: 'READY'; readonly data: Data};

export const makeLastAskReviewTimestampUserKey = (userId: string): string =>
  userId.replace(/[^A-Za-z0-9]+/g, '');

/** Lets a customer who was asked before turn off the question. */
export const withStopButton = (data: StopAskReviewData, userId: string): StopAskReviewData => {
  const {lastAskReviewTimestamp, withStopAskReviewButtonUsers: users} = data;
  return makeLastAskReviewTimestampUserKey(userId) in lastAskReviewTimestamp
    ? {...data, withStopAskReviewButtonUsers: [...new Set([...users, userId])]}
    : data;
};

export const isReviewDue = (
  {userId, userCompletedOrdersCount, stopAskReviewData}: Data,
  now: number,
): boolean => {
  const {stopAskReviewUsers, lastAskReviewTimestamp} = stopAskReviewData;
  const last = lastAskReviewTimestamp[makeLastAskReviewTimestampUserKey(userId)];
  return (
    userCompletedOrdersCount >= askAppReviewOrdersDelay &&
    !stopAskReviewUsers.includes(userId) &&
    (last === undefined || now - last >= askAppReviewMinIntervalHours * millisecondsInHour)
  );
};

export const askAppReviewModalStateSelector = (state: State) => ({
  isStopAskButtonVisible:
    state.type === 'READY' &&
    (state.data.userCompletedOrdersCount >= stopAskAppReviewOrdersCount ||
      state.data.stopAskReviewData.withStopAskReviewButtonUsers.includes(state.data.userId)),
});
