import {Animated, useAnimatedStyle} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {View} from 'react-native';
import {Typography} from '../text/typography';
import {useBannerTooltipAnchorHandlers} from './banner-anchor';
import {TooltipArrowSize} from './measures';

export interface BannerTooltipProps {
  text: string;
  /** The anchor's position, from `useBannerTooltipAnchorHandlers`. */
  anchorRef: ReturnType<typeof useBannerTooltipAnchorHandlers>['anchorRef'];
}

/**
 * Explains an element in the row above, with an arrow that points to it. Unlike other tooltips, it takes up
 * space in the layout.
 */
export const BannerTooltip = ({text, anchorRef}: BannerTooltipProps) => {
  const {styles} = useStyles(stylesheet);
  const {anchorRef: ownRef, onRef, onLayout} = useBannerTooltipAnchorHandlers();
  const {anchorX, anchorWidth} = anchorRef.current;
  const {anchorX: ownX} = ownRef.current;
  const pointing = useAnimatedStyle(() => ({
    left: anchorX.value + anchorWidth.value / 2 - ownX.value - TooltipArrowSize,
  }));
  return (
    <View ref={onRef} onLayout={onLayout} style={styles.banner}>
      <Animated.View style={[styles.arrow, pointing]} />
      <Typography.BodyM style={styles.text}>{text}</Typography.BodyM>
    </View>
  );
};

const ARROW_SIZE = TooltipArrowSize * 2;

const stylesheet = createStyleSheet(({paddings, roundings, colors: {surface}}) => ({
  banner: {
    marginTop: TooltipArrowSize,
    padding: paddings.x6,
    borderRadius: roundings.x6,
    backgroundColor: surface.onDarkSurfacePrimary,
  },
  arrow: {
    position: 'absolute',
    top: -TooltipArrowSize,
    width: ARROW_SIZE,
    height: ARROW_SIZE,
    borderRadius: roundings.x1,
    backgroundColor: surface.onDarkSurfacePrimary,
    transform: [{rotate: '45deg'}],
  },
  text: {color: surface.onLightSurfacePrimary},
}));
