/*
 * Stacks an icon button, with an optional count on its corner, above a caption. The outer area,
 * the button and the caption all receive the same `onPress`, so each part of the item leads to the
 * same action. Without a handler the outer area is disabled, and the button is announced as
 * disabled too.
 */
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {Pressable, View} from 'react-native';
import {BadgeTag} from '../badges/badge-tag';
import {TextBadge} from '../badges/text-badge';
import type {IconName} from '../icons/names';
import {ButtonDefault} from './button-default';
import {CarouselContainer} from './carousel-container';

export interface CarouselButtonProps {
  iconCode: IconName;
  text: string;
  onPress?: () => void;
  /** Shown on the corner, unless it is 0. */
  counter?: number;
  isNoMarginLeft?: boolean;
  accessible?: boolean;
  /**
   * Defaults to the caption, because the button itself contains only an icon.
   */
  accessibilityLabel?: string;
}

/** An icon with a caption in a carousel of categories. */
export const CarouselButton = memo<CarouselButtonProps>(
  ({iconCode, text, onPress, counter, isNoMarginLeft, accessible = true, accessibilityLabel = text}) => {
    const {styles} = useStyles(stylesheet);
    return (
      // Touches work anywhere on this area. Screen readers and the keyboard use the button inside.
      <Pressable accessible={false} tabIndex={-1} disabled={!onPress} onPress={() => onPress?.()}>
        <CarouselContainer isNoMarginLeft={isNoMarginLeft}>
          <View>
            <ButtonDefault
              size="xl"
              buttonStyle="secondary"
              borderRadius="default"
              isTouchEffectHidden
              icon={{name: iconCode, size: 'm'}}
              onPress={onPress}
              accessible={accessible}
              accessibilityLabel={accessibilityLabel}
              accessibilityState={{disabled: !onPress}}
            />
            {counter ? (
              <View style={styles.counter} pointerEvents="none">
                <BadgeTag size="s" style="discount" counter={counter} />
              </View>
            ) : null}
          </View>
          <TextBadge text={text} onPress={onPress} />
        </CarouselContainer>
      </Pressable>
    );
  },
);

/**
 * Placed relative to the view around the button, not the whole column, so the badge stays on the
 * icon's corner however long the caption is. `pointerEvents="none"` lets touches on the badge
 * reach the button.
 */
const stylesheet = createStyleSheet({counter: {position: 'absolute', top: 0, right: 0, zIndex: 1}});
