import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {
  BlockNotice,
  ImageWithFallback,
  PressArea,
  Rectangle,
  Skeleton,
  Typography,
  usePicture,
} from '@lmco/dsgn-sstm/views';
import type {RestaurantMainCategory} from '@lmco/utils-restaurants';
import {memo, type PropsWithChildren} from 'react';
import {View} from 'react-native';
import {getPlacePhotoHeight, NUM_COLUMNS} from '../measures';
import {t} from '../texts';

type ContainerProps = PropsWithChildren<{
  readonly isFirst?: boolean;
  readonly isLast: boolean;
  /** Whether the restaurant accepts no orders now. */
  readonly isPaused?: boolean;
}>;

/** One of the two cells of a row. */
export const MainCategoriesListRowContainer = (props: ContainerProps) => {
  const {isFirst = false, isLast, isPaused = false, children} = props;
  const {styles} = useStyles(stylesheet, {isFirst, isEnd: isLast && !isFirst, isPaused});
  return <View style={styles.cell}>{children}</View>;
};

/** Picture of a category in a food court, which shows a place. Without one, the app's own picture is used. */
export const MainCategoriesRarorodeImage = memo(({imageUrl}: {readonly imageUrl?: string | undefined}) => {
  const {styles} = useStyles(stylesheet);
  const source = usePicture(imageUrl);
  return (
    <ImageWithFallback
      source={source}
      defaultSource={EIllustrations.IllustrationNoImageRTECard}
      errorSource={EIllustrations.IllustrationNoImageRTECard}
      resizeMode="cover"
      style={styles.image}
    />
  );
});

type RowProps = {
  readonly categories: readonly RestaurantMainCategory[];
  readonly isPaused: boolean;
  readonly onPress: (id: number) => void;
};

export const MainCategoriesListRow = memo(({categories, isPaused, onPress}: RowProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      {categories.map(({id, name, icon}, place) => (
        <MainCategoriesListRowContainer
          key={id}
          isFirst={place === 0}
          isLast={place === categories.length - 1}
          isPaused={isPaused}
        >
          <PressArea
            onPress={() => onPress(id)}
            testID={`MainCategory.${id}`}
            style={({pressed}) => pressed && styles.pressed}
          >
            <MainCategoriesRarorodeImage imageUrl={icon?.normalUrl} />
            <Typography.BodyMBold numberOfLines={2} style={styles.name}>
              {name}
            </Typography.BodyMBold>
          </PressArea>
        </MainCategoriesListRowContainer>
      ))}
    </View>
  );
});

export const MainCategoriesListRowSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      {Array.from({length: NUM_COLUMNS}, (_, place) => (
        <MainCategoriesListRowContainer key={place} isFirst={place === 0} isLast={place > 0}>
          <Skeleton padding={0}>
            <Rectangle width="100%" height={getPlacePhotoHeight()} borderRadius={12} marginBottom={6} />
            <Rectangle width="60%" height={20} borderRadius={6} />
          </Skeleton>
        </MainCategoriesListRowContainer>
      ))}
    </View>
  );
});

type EmptyProps = {
  readonly isFailed: boolean;
  readonly onPress: () => void;
};

/** Shown if there are no categories, or if they couldn't be loaded. */
export const MainCategoriesEmptyState = ({isFailed, onPress}: EmptyProps) => (
  <BlockNotice text={t(isFailed ? 'menuFailed' : 'menuEmpty')} onPress={onPress} testID="MenuNotice" />
);

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  row: components.row,
  cell: {
    flex: 1,
    maxWidth: '50%',
    padding: paddings.x3,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {
      isFirst: {true: {paddingLeft: paddings.x8}},
      isEnd: {true: {paddingRight: paddings.x8}},
      isPaused: {true: {opacity: 0.5}},
    },
  },
  image: {
    width: '100%',
    height: getPlacePhotoHeight(),
    borderRadius: 12,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  name: {marginTop: paddings.x3},
  pressed: {opacity: 0.7},
}));
