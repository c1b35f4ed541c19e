/** True only in builds for automated runs on iOS, where a grouping view would hide the identifiers inside it. */
export const IS_IOS_AUTOTESTS = process.env.EXPO_OS === 'ios' && process.env.EXPO_PUBLIC_AUTOTESTS === '1';

/** One identifier of several parts; a part that isn't there, such as an absent prefix, leaves no trace. */
export const combineTestID = (...parts: (string | undefined)[]) => parts.filter(Boolean).join('.');

/** Spread into a view, so that automation finds it. */
export const testProps = (id: string | undefined, ...parts: (string | undefined)[]) => {
  const testID = combineTestID(id, ...parts);
  return testID ? {testID} : {};
};
