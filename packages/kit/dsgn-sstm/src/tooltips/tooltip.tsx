import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {useAutoUpdatedRef, useIsScreenFocused} from '@lmco/utils-views/views';
import {memo, type PropsWithChildren, type RefObject, useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {motion} from '../motion/motion';
import {Portal} from '../portal/portal';
import {PressArea} from '../pressing/press-area';
import {getFontScale} from '../text/scale';
import {Typography} from '../text/typography';
import {t} from '../texts';
import {type Box, getBoxWithin} from './box';
import {TooltipArrowSize, TooltipWidth} from './measures';
import {useNextTouch} from './next-touch';
import {getTooltipPosition, type Place} from './tooltip-position';
import {useTooltip} from './tooltip-queue';
import {isCoveredBySnackbar} from './visible-snackbars';

/**
 * In milliseconds. The content can move after it was first rendered, when pictures load or headers collapse.
 */
const UPDATE_INTERVAL_MS = 200;
/** In milliseconds, enough to read two lines. */
const AUTO_CLOSE_MS = 5000;

const FadingView = motion.withStyleTransition(View, ['opacity'], 160);

type Size = Pick<Box, 'width' | 'height'>;

const isUnderSnackbar = ({left, top}: Place, frame: Pick<Box, 'x' | 'y'>, size: Size) =>
  isCoveredBySnackbar({...size, x: frame.x + left, y: frame.y + top});

interface BubbleProps
  extends Pick<TooltipProps, 'text' | 'textAlign' | 'position' | 'withClose' | 'isBrief' | 'onClose'> {
  anchor: RefObject<View | null>;
}

const Bubble = (props: BubbleProps) => {
  const {anchor, text, textAlign, position, withClose = false, isBrief = false, onClose} = props;
  const {styles, theme} = useStyles(tooltipSheet, {withClose, textAlign});
  const layer = useRef<View>(null);
  const [size, setSize] = useState<Size>();
  const [place, setPlace] = useState<Place>();
  const topInset = theme.constants.statusBarHeight;
  useNextTouch(layer, place && onClose);

  const latestClose = useAutoUpdatedRef(onClose);
  const hasTimer = isBrief && place !== undefined;
  useEffect(() => {
    if (!hasTimer) return undefined;
    const timer = setTimeout(() => latestClose.current?.(), AUTO_CLOSE_MS);
    return () => clearTimeout(timer);
  }, [hasTimer, latestClose]);

  useEffect(() => {
    if (!size) return undefined;
    const updatePlace = () => {
      if (!anchor.current || !layer.current) return;
      const {box, frame} = getBoxWithin(anchor.current, layer.current);
      const free = getTooltipPosition(box, frame, size, topInset, position);
      const next = free && isUnderSnackbar(free, frame, size) ? undefined : free;
      setPlace(known => (JSON.stringify(known) === JSON.stringify(next) ? known : next));
    };
    updatePlace();
    const timer = setInterval(updatePlace, UPDATE_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [anchor, size, topInset, position]);

  const content = <Typography.BodyM style={styles.text}>{text}</Typography.BodyM>;
  return (
    <View ref={layer} style={styles.layer}>
      <FadingView
        style={[styles.wrapper, place ? {left: place.left, top: place.top} : styles.hidden]}
        onLayout={({nativeEvent: {layout}}) => setSize(layout)}
      >
        {place && <View style={[styles.triangle, {left: place.arrowLeft, top: place.arrowTop}]} />}
        {onClose && !withClose ? (
          <PressArea style={styles.container} onPress={onClose}>
            {content}
          </PressArea>
        ) : (
          <View style={styles.container}>{content}</View>
        )}
        {withClose && (
          <PressArea
            style={styles.iconWrapper}
            drawnHeight={12}
            aria-label={t('accessibility.close')}
            onPress={() => onClose?.()}
          >
            <Icon name={IconNames.lineCross12} size={12} color={theme.colors.text.onDarkTextSecondary} />
          </PressArea>
        )}
      </FadingView>
    </View>
  );
};

export interface TooltipProps extends PropsWithChildren {
  text: string;
  isShow: boolean;
  onClose?: () => void;
  /** Shows a close button. */
  withClose?: boolean;
  /**
   * Closes the tooltip by itself after some seconds. For tooltips that open without a press, or that cover
   * other controls.
   */
  isBrief?: boolean;
  /** The side where the tooltip appears if there is enough space, "top" by default. */
  position?: 'top' | 'bottom';
  /** Centred by default. */
  textAlign?: 'left' | 'right';
}

/** Shows a tooltip for the element that it wraps, above all screens. */
export const Tooltip = memo<TooltipProps>(({isShow, children, ...bubble}) => {
  const anchor = useRef<View>(null);
  const isFocused = useIsScreenFocused();
  const isShown = useTooltip(isShow && isFocused, bubble.isBrief);
  return (
    <>
      <View ref={anchor} collapsable={false}>
        {children}
      </View>
      {isShown && (
        <Portal>
          <Bubble anchor={anchor} {...bubble} />
        </Portal>
      )}
    </>
  );
});

const ARROW_SIZE = TooltipArrowSize * 2;

export const tooltipSheet = createStyleSheet(({paddings, roundings, typography, colors: {surface}}) => ({
  layer: {position: 'absolute', inset: 0, pointerEvents: 'box-none'},
  // Grows with the system font, so that the number of lines stays the same.
  wrapper: {position: 'absolute', width: TooltipWidth * getFontScale(), maxWidth: '95%'},
  hidden: {opacity: 0, pointerEvents: 'none'},
  container: {
    justifyContent: 'center',
    backgroundColor: surface.onDarkSurfacePrimary,
    padding: paddings.x6,
    borderRadius: roundings.x6,
    variants: {
      withClose: {true: {paddingRight: paddings.x10}},
      textAlign: {
        left: {alignItems: 'flex-start'},
        right: {alignItems: 'flex-end'},
        default: {alignItems: 'center'},
      },
    },
  },
  text: {
    ...typography.BodyM,
    color: surface.onLightSurfacePrimary,
    variants: {
      textAlign: {left: {textAlign: 'left'}, right: {textAlign: 'right'}, default: {textAlign: 'center'}},
    },
  },
  triangle: {
    position: 'absolute',
    width: ARROW_SIZE,
    height: ARROW_SIZE,
    borderRadius: roundings.x1,
    backgroundColor: surface.onDarkSurfacePrimary,
    transform: [{rotate: '45deg'}],
  },
  iconWrapper: {position: 'absolute', right: paddings.x4, top: paddings.x4, width: 12, height: 12},
}));
