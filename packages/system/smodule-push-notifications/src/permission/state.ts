/** Whether notifications were allowed at the last check. Missing if there was none on this phone. */
export type State = {readonly pushAllowed?: boolean};
