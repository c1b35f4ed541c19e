import type {StyleProp, ViewStyle} from 'react-native';
import type {SheetFlags} from '../ids';
import {useAdsBottomSheet} from '../use-sheet';
import {AdsBottomSheetTrigger} from './trigger';

type Props = {
  /** Must be the same object on each render. */
  readonly flags: SheetFlags;
  readonly style?: StyleProp<ViewStyle>;
};

/** The bottom sheet with an ad above this screen, and the button that opens it again. */
export const AdsPageSheet = ({flags, style}: Props) => {
  const {adsBottomSheetInstanceID} = useAdsBottomSheet(flags);
  return adsBottomSheetInstanceID ? (
    <AdsBottomSheetTrigger instanceID={adsBottomSheetInstanceID} style={style} />
  ) : null;
};
