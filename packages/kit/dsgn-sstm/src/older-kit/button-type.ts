/** The button types of the older modal card. */
export enum EButtonType {
  PRIMARY_BUTTON = 'primaryButton',
  SECONDARY_BUTTON = 'secondaryButton',
}
