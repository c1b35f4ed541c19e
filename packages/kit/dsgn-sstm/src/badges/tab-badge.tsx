import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {BadgeTag, type BadgeTagProps} from './badge-tag';

/** Returns where the badge is on its tab. On the first and last tabs it is at the outer edge. */
export const getBadgePositionByTabIdx = (tabsAmount: number, tabIndex: number) => {
  if (tabIndex === 0) return 'left';
  return tabIndex === tabsAmount - 1 ? 'right' : 'center';
};

export interface TabBadgeProps extends BadgeTagProps {
  tabsAmount: number;
  tabIndex: number;
}

/** A badge over the upper edge of its tab. */
export const TabBadge = memo<TabBadgeProps>(({tabsAmount, tabIndex, ...badge}) => {
  const {styles} = useStyles(stylesheet, {position: getBadgePositionByTabIdx(tabsAmount, tabIndex)});
  return (
    <View style={styles.container}>
      <View style={styles.wrapper}>
        <BadgeTag {...badge} />
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  container: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    paddingHorizontal: paddings.x3,
    pointerEvents: 'none',
    variants: {
      position: {
        left: {alignItems: 'flex-start'},
        right: {alignItems: 'flex-end'},
        center: {alignItems: 'center'},
      },
    },
  },
  // Moves the badge up by half its height. A percentage of the parent's height, which browsers don't know
  // yet, would count as zero.
  wrapper: {transform: [{translateY: '-50%'}]},
}));
