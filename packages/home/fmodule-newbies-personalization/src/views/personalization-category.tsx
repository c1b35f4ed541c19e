import type {PictureSource} from '@lmco/dsgn-sstm';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Image, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {CategorySlug} from '../categories';

export const TILE_WIDTH = 96;

type Props = {
  readonly slug: CategorySlug;
  readonly title: string;
  readonly iconSource: PictureSource;
  readonly isChecked: boolean;
  readonly canNotSelectAnyMore: boolean;
  readonly onCategoryPress: (slug: CategorySlug) => void;
  readonly testID?: string | undefined;
};

/** A category that a customer can choose. */
export const PersonalizationCategory = memo((props: Props) => {
  const {slug, title, iconSource, isChecked, canNotSelectAnyMore, onCategoryPress, testID} = props;
  const isDisabled = canNotSelectAnyMore && !isChecked;
  const {styles, theme} = useStyles(stylesheet, {isChecked, isDisabled});
  return (
    <PressArea
      role="checkbox"
      aria-checked={isChecked}
      aria-label={title}
      aria-disabled={isDisabled}
      onPress={() => onCategoryPress(slug)}
      style={({pressed}) => [styles.tile, pressed && styles.pressed]}
      testID={testID}
    >
      <View style={styles.picture}>
        <Image source={iconSource} style={styles.icon} />
        {isChecked ? (
          <View style={styles.mark}>
            <Icon name={IconNames.lineCheck16} size={16} color={theme.colors.text.onDarkTextPrimary} />
          </View>
        ) : null}
      </View>
      <Typography.BodyS numberOfLines={2} style={styles.title}>
        {title}
      </Typography.BodyS>
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  tile: {
    alignItems: 'center',
    width: TILE_WIDTH,
    gap: paddings.x2,
    variants: {isDisabled: {true: {opacity: 0.4}}},
  },
  pressed: {opacity: 0.7},
  picture: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 80,
    height: 80,
    borderWidth: 2,
    borderRadius: roundings.x12,
    borderColor: 'transparent',
    backgroundColor: colors.surface.surfaceSolidSecondary,
    variants: {isChecked: {true: {borderColor: colors.text.textPrimary}}},
  },
  icon: {width: 48, height: 48},
  mark: {
    position: 'absolute',
    top: -6,
    right: -6,
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: colors.text.textPrimary,
  },
  title: {textAlign: 'center'},
}));
