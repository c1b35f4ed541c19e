import {BadgePromo} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import type {OrdInfo} from '../ord-info';

const EDGE_DISTANCE = 8;

const POSITIONS = {
  'top-left': {top: EDGE_DISTANCE, left: EDGE_DISTANCE},
  'top-right': {top: EDGE_DISTANCE, right: EDGE_DISTANCE},
  'bottom-left': {bottom: EDGE_DISTANCE, left: EDGE_DISTANCE},
  'bottom-right': {bottom: EDGE_DISTANCE, right: EDGE_DISTANCE},
  /** In the layout flow of its parent. */
  none: {position: 'relative'},
} as const satisfies Record<string, ViewStyle>;

type Props = {
  readonly align?: keyof typeof POSITIONS;
  readonly onPress?: (() => void) | undefined;
  readonly variant?: OrdInfo['markerVariant'];
  readonly ageRestriction?: string | undefined;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string;
};

/** The label that marks an ad. A press shows the advertiser. */
export const AdsMarker = memo(
  ({align = 'top-right', onPress, variant = 'normal', ageRestriction, style, testID}: Props) => {
    const place = useMemo(() => StyleSheet.flatten([POSITIONS[align], style]), [align, style]);
    return (
      <BadgePromo
        variant={variant}
        ageRestriction={ageRestriction}
        onPress={onPress}
        style={place}
        prefixTestID={testID}
      />
    );
  },
);

type MarkProps = Pick<Props, 'align' | 'style'> & {
  readonly item: {readonly id: string; readonly ordInfo: OrdInfo};
  readonly onPress: (item: {readonly id: string}) => void;
};

/** The label of one ad. Some ads need none. */
export const ItemMarker = ({item, onPress, ...place}: MarkProps) => {
  const {ordCreativeMarker, markerVariant, ageRestriction} = item.ordInfo;
  return ordCreativeMarker ? (
    <AdsMarker
      {...place}
      variant={markerVariant}
      ageRestriction={ageRestriction}
      onPress={() => onPress(item)}
      testID="Ads"
    />
  ) : null;
};
