/** Not needed on the web, where `watchView` detects bars by itself. */
export const useCoveringBottomBar = (_height: number): void => {};
export const useCoveringHeader = (_isShown: boolean): void => {};
