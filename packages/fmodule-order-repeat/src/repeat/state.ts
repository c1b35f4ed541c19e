/** It loads until the goods have come, and for as long as the customer chooses among them. */
export type State = {readonly type: 'READY' | 'LOADING'};
