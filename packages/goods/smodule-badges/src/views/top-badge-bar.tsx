import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {ProductBadge} from '@lmco/smodule-products';
import {View} from 'react-native';
import {BadgeComponent} from './badge-component';

/** Which badges of a dish are rendered. By default, both bars. */
export type RenderPart = 'only_top' | 'only_bottom' | (string & {}) | undefined;

const HEIGHT = 36;

type Props = {readonly badges: readonly ProductBadge[]; readonly renderPart?: RenderPart};

/** The first badge, in the upper left corner of a photo. */
export const TopBadgeBar = ({badges: [badge], renderPart}: Props) => {
  const {styles} = useStyles(stylesheet, {isAlone: renderPart === 'only_top'});
  return badge ? (
    <View style={styles.bar}>
      <BadgeComponent badge={badge} height={HEIGHT} />
    </View>
  ) : null;
};

const stylesheet = createStyleSheet(({paddings}) => ({
  bar: {
    position: 'absolute',
    variants: {
      isAlone: {
        true: {left: paddings.x8, bottom: paddings.x16},
        false: {top: paddings.x2, left: paddings.x2},
      },
    },
  },
}));
