import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {memo, type PropsWithChildren, useEffect, useEffectEvent, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {Icon} from '../icons/icon';
import {type IconName, IconNames} from '../icons/names';
import {getIconSize, iconSizes} from '../icons/size';
import {t} from '../late-texts';
import {motion} from '../motion/motion';
import {POP_MS} from '../motion/motion.types';
import {PressArea} from '../pressing/press-area';

/**
 * Counts changes that follow a press. Other changes must not be animated, because a scrolled list reuses the
 * heart for another product.
 */
const useBeats = (isLiked: boolean, isPressedElsewhere = false) => {
  const [state, setState] = useState({last: isLiked, isPressed: false, beats: 0});
  if (state.last !== isLiked) {
    const beats = state.isPressed || isPressedElsewhere ? state.beats + 1 : 0;
    setState({last: isLiked, isPressed: false, beats});
  }
  return {beats: state.beats, markPressed: () => setState(known => ({...known, isPressed: true}))};
};

interface BeatProps extends PropsWithChildren {
  beats: number;
  onEnded?: () => void;
}

/**
 * Animates each beat. Before the first one it renders no view of its own, because lists contain many hearts
 * and few are pressed.
 */
const Beat = ({beats, onEnded, children}: BeatProps) => {
  const end = useEffectEvent(() => onEnded?.());
  useEffect(() => {
    if (beats === 0) return undefined;
    const timer = setTimeout(end, POP_MS);
    return () => clearTimeout(timer);
  }, [beats]);

  return beats === 0 ? children : <motion.PoppingView key={beats}>{children}</motion.PoppingView>;
};

const getLabel = (isLiked: boolean, name: string | undefined): string => {
  if (name) return t(isLiked ? 'accessibility.unlikeGoods' : 'accessibility.likeGoods', {name});
  return isLiked ? t('accessibility.unlike') : t('accessibility.like');
};

export interface HeartButtonProps {
  isLiked: boolean;
  /** The product's name. Screen readers use it to distinguish the hearts of a list. */
  goodsName?: string | undefined;
  /** Shows a paw instead of a heart, for pet products. */
  showPetIcon?: boolean;
  /** The heart only shows the state. The element around it handles the presses. */
  disabled?: boolean;
  containerStyles?: StyleProp<ViewStyle>;
  /**
   * Height of the heart's box in points. If the box is already large enough for a finger, the heart needs one
   * view less, which speeds up lists.
   */
  drawnHeight?: number;
  onAnimationEndedCb?: () => void;
  onPress?: () => void;
}

/** The heart that adds a product to the favourites or removes it. */
export const HeartButton = memo<HeartButtonProps>(
  ({
    isLiked,
    goodsName,
    showPetIcon = false,
    disabled = false,
    containerStyles,
    drawnHeight = 24,
    onAnimationEndedCb,
    onPress,
  }) => {
    const {styles, theme} = useStyles(stylesheet);
    const {textAccentDiscount, textTertiary} = theme.colors.text;
    const {catalogPets24, productCardHeartFilled24, productCardHeartEmpty24} = IconNames;
    const heartIcon = isLiked ? productCardHeartFilled24 : productCardHeartEmpty24;
    const {beats, markPressed} = useBeats(isLiked, disabled);
    const heart = (
      <Beat beats={beats} onEnded={onAnimationEndedCb}>
        <Icon
          name={showPetIcon ? catalogPets24 : heartIcon}
          color={isLiked ? textAccentDiscount : textTertiary}
        />
      </Beat>
    );
    return disabled ? (
      <View style={[styles.box, containerStyles]}>{heart}</View>
    ) : (
      <PressArea
        aria-label={getLabel(isLiked, goodsName)}
        drawnHeight={drawnHeight}
        onPress={() => {
          markPressed();
          onPress?.();
        }}
        style={[styles.box, containerStyles]}
      >
        {heart}
      </PressArea>
    );
  },
);

export interface HeartIcon {
  name: IconName;
  color?: string;
}

export interface AnimatedHeartButtonProps {
  isLiked: boolean;
  goodsName?: string | undefined;
  activeIcon?: HeartIcon;
  inactiveIcon?: HeartIcon;
  /** Drawn behind the heart, so that it is visible on any picture. */
  backgroundIcon?: HeartIcon;
  isBackgroundIconVisible?: boolean;
  onPress?: () => void;
  prefixTestID?: string;
}

/** The heart of a product card, which adds the product to the favourites or removes it. */
export const AnimatedHeartButton = memo<AnimatedHeartButtonProps>(
  ({
    isLiked,
    goodsName,
    activeIcon,
    inactiveIcon,
    backgroundIcon,
    isBackgroundIconVisible = backgroundIcon !== undefined,
    onPress,
    prefixTestID,
  }) => {
    const {styles, theme} = useStyles(stylesheet);
    const {text, surface} = theme.colors;
    const {beats, markPressed} = useBeats(isLiked);
    const {name, color} = isLiked
      ? {name: IconNames.productCardHeartFilled24, color: text.textAccentDiscount, ...activeIcon}
      : {name: IconNames.productCardHeartEmpty24, color: text.textPrimary, ...inactiveIcon};
    const background = {
      name: IconNames.productCardHeartFilled24,
      color: surface.surfacePrimary,
      ...backgroundIcon,
    };
    return (
      <PressArea
        {...testProps(prefixTestID)}
        aria-label={getLabel(isLiked, goodsName)}
        drawnHeight={iconSizes[getIconSize(name)]}
        onPress={() => {
          markPressed();
          onPress?.();
        }}
        style={styles.box}
      >
        {isBackgroundIconVisible && (
          <View style={styles.background}>
            <Icon name={background.name} color={background.color} size={getIconSize(background.name)} />
          </View>
        )}
        <Beat beats={beats}>
          <Icon name={name} color={color} size={getIconSize(name)} />
        </Beat>
      </PressArea>
    );
  },
);

const stylesheet = createStyleSheet({
  box: {alignItems: 'center', justifyContent: 'center'},
  background: {position: 'absolute'},
});
