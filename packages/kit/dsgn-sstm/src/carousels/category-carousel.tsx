import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {FlatList, type FlatListProps, type StyleProp, View, type ViewStyle} from 'react-native';
import {Photo} from '../blocks/photo';
import {usePicture} from '../images/use-picture';
import {PressArea} from '../pressing/press-area';
import {Rectangle} from '../skeletons/shapes';
import {Skeleton} from '../skeletons/skeleton';
import {Typography} from '../text/typography';
import {useSelectedInView} from './selected-in-view';

export interface CategoryChip {
  imageUrl: string;
  textWidth: number;
  text: string;
  code: string;
  isActive: boolean;
  accessibilityLabel: string;
}

export type CategoryCarouselItem =
  | {readonly type: 'category'; readonly props: Readonly<CategoryChip>}
  | {readonly type: 'skeleton'; readonly props: object};

type ViewabilityProps = Pick<
  FlatListProps<CategoryCarouselItem>,
  'onViewableItemsChanged' | 'viewabilityConfig'
>;

export interface CategoryCarouselProps extends ViewabilityProps {
  data: readonly CategoryCarouselItem[];
  onChange?: (change: {readonly code: string; readonly checked: boolean}) => void;
  showsHorizontalScrollIndicator?: boolean;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

interface TileProps {
  chip: Readonly<CategoryChip>;
  onChange: CategoryCarouselProps['onChange'];
  testID: string | undefined;
}

/** Up to this font scale, a long word fits without breaking. */
const MAX_SCALE = 1.05;

const Tile = memo<TileProps>(({chip, onChange, testID}) => {
  const {imageUrl, text, textWidth, code, isActive, accessibilityLabel} = chip;
  const {styles} = useStyles(stylesheet, {isActive});
  const source = usePicture(imageUrl);
  return (
    <PressArea
      aria-selected={isActive}
      aria-label={accessibilityLabel}
      onPress={() => onChange?.({code, checked: !isActive})}
      style={({pressed}) => [styles.tile, {width: textWidth}, pressed && styles.pressed]}
      testID={combineTestID(testID, code)}
    >
      <Photo source={source} height={HEIGHT} radius={16}>
        <View style={styles.outline} />
      </Photo>
      <Typography.BodyS numberOfLines={2} maxFontSizeMultiplier={MAX_SCALE} style={styles.text}>
        {text}
      </Typography.BodyS>
    </PressArea>
  );
});

const SkeletonTile = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.tile}>
      <Skeleton padding={0}>
        <Rectangle width={WIDTH} height={HEIGHT} radius={16} />
        {/* One line, because most names are that short. */}
        <Rectangle width={72} height={12} radius={6} marginTop={8} />
      </Skeleton>
    </View>
  );
};

const keyOf = (item: CategoryCarouselItem, index: number): string =>
  item.type === 'category' ? item.props.code : `skeleton${index}`;

/** A row of categories with pictures. Several can be selected. */
export const CategoryCarousel = memo<CategoryCarouselProps>(
  ({
    data,
    onChange,
    showsHorizontalScrollIndicator = false,
    style,
    contentContainerStyle,
    testID,
    ...watching
  }) => {
    const {styles} = useStyles(stylesheet);
    const {row, selected} = useSelectedInView<FlatList>();
    return (
      <FlatList
        {...watching}
        ref={row}
        horizontal
        data={data}
        keyExtractor={keyOf}
        renderItem={({item}) =>
          item.type === 'category' ? (
            <View ref={item.props.isActive ? selected : undefined} collapsable={false}>
              <Tile chip={item.props} onChange={onChange} testID={testID} />
            </View>
          ) : (
            <SkeletonTile />
          )
        }
        initialNumToRender={6}
        showsHorizontalScrollIndicator={showsHorizontalScrollIndicator}
        style={[styles.row, style]}
        contentContainerStyle={[styles.content, contentContainerStyle]}
        testID={testID}
      />
    );
  },
);

const WIDTH = 100;
const HEIGHT = 72;

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  row: {flexGrow: 0},
  content: {gap: paddings.x4, paddingHorizontal: paddings.x8},
  tile: {...components.hidden, width: WIDTH, alignItems: 'center'},
  pressed: {opacity: 0.6},
  outline: {
    position: 'absolute',
    inset: 0,
    borderRadius: roundings.x8,
    variants: {isActive: {true: {borderWidth: 2, borderColor: colors.text.textPrimary}}},
  },
  text: {marginTop: paddings.x2, textAlign: 'center'},
}));
