import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {FlatList, type FlatListProps, type StyleProp, View, type ViewStyle} from 'react-native';
import {Chip} from '../chips/chip';
import type {IconName} from '../icons/names';
import {iconNames} from '../icons/names.generated';
import {Rectangle} from '../skeletons/shapes';
import {Skeleton} from '../skeletons/skeleton';
import type {IconRecord} from '../text/lookups';
import {useSelectedInView} from './selected-in-view';

export interface QuickFilterChip {
  /** Chips with the same code are alternatives: only one of them can be active. */
  code: string;
  value: string;
  text: string;
  /** A benefit of this choice, shown less prominently after its name. */
  badge?: string | undefined;
  isActive: boolean;
  accessibilityText: string;
  /** The icon as the server sends it. If the app doesn't have it, no icon is shown. */
  leftIcon?: unknown;
}

export type QuickFiltersCarouselItem =
  | {readonly type: 'filter'; readonly props: Readonly<QuickFilterChip>}
  | {readonly type: 'skeleton'; readonly props: {readonly code: string}};

type ViewabilityProps = Pick<
  FlatListProps<QuickFiltersCarouselItem>,
  'onViewableItemsChanged' | 'viewabilityConfig'
>;

export interface QuickFiltersCarouselProps extends ViewabilityProps {
  data: readonly QuickFiltersCarouselItem[];
  /** Called with the chip as it was before the press. */
  onChange?: (chip: Readonly<QuickFilterChip>) => void;
  contentContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

const isIconName = (name: unknown): name is IconName => (iconNames as readonly unknown[]).includes(name);

const parseIcon = (icon: unknown): IconRecord | undefined => {
  const {name, color} = (typeof icon === 'object' && icon !== null ? icon : {name: icon}) as {
    readonly name?: unknown;
    readonly color?: unknown;
  };
  return isIconName(name) ? {name, ...(typeof color === 'string' && {color})} : undefined;
};

const keyOf = ({type, props}: QuickFiltersCarouselItem): string =>
  type === 'filter' ? `${props.code}-${props.value}` : props.code;

/** A row of chips that filter a list immediately. */
export const QuickFiltersCarousel = memo<QuickFiltersCarouselProps>(
  ({data, onChange, contentContainerStyle, testID, ...watching}) => {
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
          item.type === 'filter' ? (
            <View ref={item.props.isActive ? selected : undefined} collapsable={false}>
              <Chip
                size="l"
                label={{text: item.props.text, style: item.props.isActive ? 'semibold' : 'regular'}}
                isActive={item.props.isActive}
                leftIcon={parseIcon(item.props.leftIcon)}
                counter={item.props.badge ? {value: item.props.badge} : undefined}
                accessibilityLabel={item.props.accessibilityText}
                onPress={() => onChange?.(item.props)}
                prefixTestID={combineTestID(testID, keyOf(item))}
              />
            </View>
          ) : (
            <View style={styles.skeleton}>
              <Skeleton padding={0}>
                <Rectangle width={SKELETON_WIDTH} height={HEIGHT} radius={HEIGHT / 2} />
              </Skeleton>
            </View>
          )
        }
        initialNumToRender={6}
        showsHorizontalScrollIndicator={false}
        style={styles.row}
        contentContainerStyle={[styles.content, contentContainerStyle]}
        testID={testID}
      />
    );
  },
);

const HEIGHT = 40;
const SKELETON_WIDTH = 112;

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {flexGrow: 0},
  content: {gap: paddings.x3, paddingHorizontal: paddings.x8},
  skeleton: {...components.hidden, width: SKELETON_WIDTH, height: HEIGHT},
}));
