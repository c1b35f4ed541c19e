import type {StyleProp, ViewStyle} from 'react-native';
import type {SheetFlags} from '../ids';
import {useAdsBottomSheet} from '../use-sheet';
import {AdsBottomSheetTrigger} from './trigger';

type Props = {
  /** The same record between draws. */
  readonly flags: SheetFlags;
  readonly style?: StyleProp<ViewStyle>;
};

/** An advertiser's sheet over the page in which it stands, and what opens it again. */
export const AdsPageSheet = ({flags, style}: Props) => {
  const {adsBottomSheetInstanceID} = useAdsBottomSheet(flags);
  return adsBottomSheetInstanceID ? (
    <AdsBottomSheetTrigger instanceID={adsBottomSheetInstanceID} style={style} />
  ) : null;
};
