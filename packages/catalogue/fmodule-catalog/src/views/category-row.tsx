import type {PictureSource} from '@lmco/dsgn-sstm';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import type {SkeletonProps} from '@lmco/dsgn-sstm/views';
import {Icon, Image, PressArea, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export const CATALOG_IMAGE_SIZE = 72;
export const CATEGORY_EXPECTED_HEIGHT = 96;

type ItemProps = {
  readonly name: string;
  readonly icon: PictureSource;
  readonly testID?: string | undefined;
  readonly onPress: () => void;
};

/** A category as a row, which shows the whole name even if the system font is large. */
export const CategoryItem = memo(({name, icon, testID, onPress}: ItemProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      testID={testID}
      aria-label={t('accessibility.catalogItemLabel', {name})}
      onPress={onPress}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
    >
      <Image source={icon} style={styles.picture} />
      <Typography.BodyM style={styles.name}>{name}</Typography.BodyM>
      <Icon name={IconNames.chevronsChevronRight24} />
    </PressArea>
  );
});

export const CatalogItemSeparator = memo(({marginLeft}: {readonly marginLeft?: number}) => {
  const {styles} = useStyles(stylesheet);
  return <View style={[styles.separator, marginLeft === undefined ? undefined : {marginLeft}]} />;
});

export const CatalogItemSkeleton = memo((props: SkeletonProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Skeleton padding={0} {...props}>
        <Rectangle width={CATALOG_IMAGE_SIZE} height={CATALOG_IMAGE_SIZE} borderRadius={8} />
        <Rectangle width={125} height={16} borderRadius={4} />
      </Skeleton>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  row: {
    ...components.rowAI,
    minHeight: CATEGORY_EXPECTED_HEIGHT,
    gap: paddings.x8,
    paddingVertical: paddings.x4,
  },
  pressed: {opacity: 0.7},
  picture: {width: CATALOG_IMAGE_SIZE, height: CATALOG_IMAGE_SIZE, borderRadius: roundings.x4},
  name: {flex: 1},
  separator: {
    height: 1,
    marginLeft: CATALOG_IMAGE_SIZE + 2 + paddings.x16,
    backgroundColor: colors.surface.surfaceSolidTertiary,
  },
}));
