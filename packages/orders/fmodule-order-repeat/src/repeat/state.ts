/** The state is `LOADING` until the products are loaded, and while the customer chooses from them. */
export type State = {
  readonly type: 'READY' | 'LOADING';
  /**
   * The screen with the products covers the button, so the button shows no loader any more. When the customer
   * comes back, it looks as before.
   */
  readonly isOpen?: boolean;
};
