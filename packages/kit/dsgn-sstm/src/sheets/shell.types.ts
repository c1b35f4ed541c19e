import type {FunctionComponent, ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

/** A custom backdrop must pass all other properties on to `BottomSheetBackdrop`. */
export type BackdropProps = {readonly style?: StyleProp<ViewStyle>};

export type SheetBackdropProps = BackdropProps & {
  readonly opacity?: number;
  /** The snap point at which the backdrop is fully visible: 0 is the first one, -1 the closed sheet. */
  readonly appearsOnIndex?: number;
  readonly disappearsOnIndex?: number;
  readonly pressBehavior?: 'none' | 'close';
  /** The screen reader label of the area outside the sheet. */
  readonly accessibilityLabel?: string;
  readonly accessibilityHint?: string;
};

export type ShellProps = {
  /**
   * False while another screen than the sheet's own is focused. The sheet is then hidden and ignores "back".
   */
  readonly isInFront: boolean;
  /** When this becomes false, the sheet closes. */
  readonly isOpen: boolean;
  /** Called after the sheet has closed, whatever the reason. */
  readonly onClosed: () => void;
  /** The sheet's label for screen readers. */
  readonly label?: string;
  readonly backdropComponent?: FunctionComponent<BackdropProps>;
  readonly testID?: string;
  /** Whether the content fills the sheet and scrolls by itself, as a virtualized list does. */
  readonly hasOwnScroll?: boolean;
  /**
   * For a sheet that opens by itself while the customer may be pressing something else. It ignores presses
   * until its opening animation has ended.
   */
  readonly isOpenedAutomatically?: boolean;
  /** Stays above the content while that scrolls. */
  readonly header?: ReactNode;
  readonly children: ReactNode;
};
