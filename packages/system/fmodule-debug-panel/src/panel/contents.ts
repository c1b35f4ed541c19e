export const EDebugContent = {
  MAIN: 'Main',
  USER_ID_INFO: 'UserIdInfo',
  EMULATE_ERRORS: 'EmulateErrors',
  CHANGE_AUTH_TOKEN: 'ChangeAuthToken',
  ABTESTS_INFO: 'AbTestsInfo',
  IN_APP_REVIEW_TESTING: 'InAppReviewTesting',
  APP_CONFIG: 'AppConfig',
  WEB_VIEW: 'WebView',
} as const;
export type DebugContent = (typeof EDebugContent)[keyof typeof EDebugContent];

/** Height of the bottom sheet: in points, or as a percentage of the screen. */
export type SnapPoint = number | `${number}%`;

/** The title of a page is also the label of the option that opens it. */
export const debugContentMap = {
  [EDebugContent.MAIN]: {title: 'debugPanel.title', snapPoints: [500]},
  [EDebugContent.USER_ID_INFO]: {title: 'debugPanel.userInfo.optionName', snapPoints: [500]},
  [EDebugContent.EMULATE_ERRORS]: {title: 'debugPanel.emulateErrors.optionName', snapPoints: [250]},
  [EDebugContent.CHANGE_AUTH_TOKEN]: {title: 'debugPanel.changeAuthToken.optionName', snapPoints: [650]},
  [EDebugContent.IN_APP_REVIEW_TESTING]: {
    title: 'debugPanel.inAppReviewTesting.optionName',
    snapPoints: [250],
  },
  [EDebugContent.APP_CONFIG]: {title: 'debugPanel.appConfig.optionName', snapPoints: ['90%']},
  [EDebugContent.WEB_VIEW]: {title: 'debugPanel.webView.optionName', snapPoints: ['90%']},
  [EDebugContent.ABTESTS_INFO]: {title: 'debugPanel.abTestsInfo.optionName', snapPoints: ['90%']},
} as const satisfies Readonly<
  Record<DebugContent, {readonly title: string; readonly snapPoints: readonly SnapPoint[]}>
>;
