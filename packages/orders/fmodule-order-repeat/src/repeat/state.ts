/** It loads until the goods have come, and for as long as the customer chooses among them. */
export type State = {
  readonly type: 'READY' | 'LOADING';
  /** The goods lie over the button, which needs no loader any more: whoever closes them finds it as it was. */
  readonly isOpen?: boolean;
};
