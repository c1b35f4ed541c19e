import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {clamp} from '@lmco/core-utils';
import {testProps} from '@lmco/utils-views';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {type PropsWithChildren, type RefObject, useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {ButtonRound} from '../buttons/button-round';
import {IconNames} from '../icons/names';
import {motion} from '../motion/motion';
import {Portal} from '../portal/portal';
import {t} from '../texts';
import type {Box} from './box';
import {TooltipArrowSize} from './measures';
import {useNextTouch} from './next-touch';
import {isUnderNotice} from './notices';

/** Content still moves after its first frame: pictures come, headers fold. */
const FOLLOW_MS = 200;
/** Long enough to find what it points at, too. */
const READING_MS = 8000;
const WIDTH = 264;
const MARGIN = 12;
/** There the cross stands, half outside: the title has the whole width. */
const CORNER = 36;
const GAP = TooltipArrowSize * Math.SQRT2 + 2;

type Position = 'top' | 'bottom';

export interface HintCardProps extends PropsWithChildren {
  /** The card points at this view, and shows while that can be seen. */
  anchor: RefObject<View | null>;
  /** Where the card stands against its anchor, if there is room. */
  position?: Position;
  shouldShowCloseBtn?: boolean;
  /** A few words, and nothing to press: it goes by itself, and with a press on it. */
  isBrief?: boolean;
  /** The customer sees it: until then it may have waited for its anchor, or for a notice to go. */
  onShown?: () => void;
  onClose: () => void;
  testID?: string;
}

interface Place {
  left: number;
  top: number;
  arrowLeft: number;
  arrowTop: number;
}

const placeCard = (
  anchor: Box,
  screen: Pick<Box, 'width' | 'height'>,
  height: number,
  wished: Position,
): Place | undefined => {
  const below = anchor.y + anchor.height;
  if (anchor.width === 0 || below <= 0 || anchor.y >= screen.height) return undefined;
  const middle = anchor.x + anchor.width / 2;
  const left = clamp(middle - WIDTH / 2, MARGIN, screen.width - WIDTH - MARGIN);
  const hasRoom = {
    top: anchor.y - GAP - height >= MARGIN,
    bottom: below + GAP + height <= screen.height - MARGIN,
  };
  const isAbove = wished === 'top' ? hasRoom.top || !hasRoom.bottom : hasRoom.top && !hasRoom.bottom;
  return {
    left,
    top: isAbove ? anchor.y - GAP - height : below + GAP,
    arrowLeft: clamp(middle - left, CORNER, WIDTH - CORNER) - TooltipArrowSize,
    arrowTop: (isAbove ? height : 0) - TooltipArrowSize,
  };
};

const isCovered = ({left, top}: Place, frame: Pick<Box, 'x' | 'y'>, height: number) =>
  isUnderNotice({x: frame.x + left, y: frame.y + top, width: WIDTH, height});

const Fading = motion.makeGliding(View, ['opacity'], 200);

const Card = ({
  anchor,
  position = 'bottom',
  shouldShowCloseBtn = false,
  isBrief = false,
  onShown,
  onClose,
  testID,
  children,
}: HintCardProps) => {
  const {styles} = useStyles(stylesheet);
  const layer = useRef<View>(null);
  const [height, setHeight] = useState(0);
  const [place, setPlace] = useState<Place>();
  /** A button that moves between touch and release isn't pressed. */
  const isTouched = useRef(false);
  const release = () => {
    isTouched.current = false;
  };
  useNextTouch(layer, place && onClose);

  const latestShown = useAutoUpdatedRef(onShown);
  const isSeen = place !== undefined;
  useEffect(() => {
    if (isSeen) latestShown.current?.();
  }, [isSeen, latestShown]);

  const latestClose = useAutoUpdatedRef(onClose);
  const isRead = isSeen && isBrief;
  useEffect(() => {
    if (!isRead) return undefined;
    const timer = setTimeout(() => latestClose.current(), READING_MS);
    return () => clearTimeout(timer);
  }, [isRead, latestClose]);

  useEffect(() => {
    if (height === 0) return undefined;
    const follow = () => {
      if (isTouched.current || !anchor.current || !layer.current) return;
      const {x, y, width, height: anchorHeight} = anchor.current.getBoundingClientRect();
      const frame = layer.current.getBoundingClientRect();
      const box = {x: x - frame.x, y: y - frame.y, width, height: anchorHeight};
      const free = placeCard(box, frame, height, position);
      const next = free && isCovered(free, frame, height) ? undefined : free;
      setPlace(known => (JSON.stringify(known) === JSON.stringify(next) ? known : next));
    };
    follow();
    const timer = setInterval(follow, FOLLOW_MS);
    return () => clearInterval(timer);
  }, [anchor, height, position]);

  return (
    <View ref={layer} style={styles.layer}>
      <Fading
        style={[styles.wrapper, place ? {left: place.left, top: place.top} : styles.hidden]}
        onLayout={({nativeEvent: {layout}}) => setHeight(layout.height)}
        role="status"
        aria-live="polite"
        onPointerDown={() => {
          isTouched.current = true;
        }}
        onPointerUp={release}
        onPointerLeave={release}
        onPointerCancel={release}
        {...testProps(testID)}
      >
        {place && <View style={[styles.arrow, {left: place.arrowLeft, top: place.arrowTop}]} />}
        <View style={styles.card} onPointerUp={isBrief ? onClose : undefined}>
          {children}
        </View>
        {shouldShowCloseBtn && (
          <View style={styles.close}>
            <ButtonRound
              accessibilityLabel={t('accessibility.close')}
              icon={IconNames.lineCross16}
              size="s"
              style="white"
              shadow={{style: 'soft', size: 'm'}}
              onPress={onClose}
            />
          </View>
        )}
      </Fading>
    </View>
  );
};

/**
 * Introduces a part of the screen. It keeps nobody from anything: the next touch closes it and does what it was meant
 * for.
 */
export const HintCard = (props: HintCardProps) => (
  <Portal>
    <Card {...props} />
  </Portal>
);

const SIDE = TooltipArrowSize * 2;

const stylesheet = createStyleSheet(({paddings, roundings, shadows, colors: {surface}}) => ({
  layer: {position: 'absolute', inset: 0, pointerEvents: 'box-none'},
  wrapper: {position: 'absolute', width: WIDTH, borderRadius: roundings.x10, ...shadows.Hard.M},
  hidden: {opacity: 0, pointerEvents: 'none'},
  card: {
    borderRadius: roundings.x10,
    backgroundColor: surface.surfacePrimary,
    padding: paddings.x6,
  },
  close: {position: 'absolute', top: -paddings.x5, right: -paddings.x5},
  arrow: {
    position: 'absolute',
    width: SIDE,
    height: SIDE,
    borderRadius: roundings.x1,
    backgroundColor: surface.surfacePrimary,
    transform: [{rotate: '45deg'}],
  },
}));
