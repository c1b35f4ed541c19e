/** Whether notifications were allowed when somebody last looked; nothing for a phone that nobody has looked at. */
export type State = {readonly pushAllowed?: boolean};
