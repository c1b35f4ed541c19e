/**
 * True only in builds for automated tests on iOS, where an accessible group would hide the test ids inside
 * it.
 */
export const IS_IOS_AUTOTESTS = process.env.EXPO_OS === 'ios' && process.env.EXPO_PUBLIC_AUTOTESTS === '1';

/** Joins the parts of a test id. Undefined parts, such as a missing prefix, are left out. */
export const combineTestID = (...parts: (string | undefined)[]) => parts.filter(Boolean).join('.');

/** Props to spread into a component, so that automated tests can find it. */
export const testProps = (id: string | undefined, ...parts: (string | undefined)[]) => {
  const testID = combineTestID(id, ...parts);
  return testID ? {testID} : {};
};
