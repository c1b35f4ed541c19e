import {Animated} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {FlashList, type FlashListProps, type FlashListRef} from '@shopify/flash-list';
import type {ComponentType, Ref, RefObject} from 'react';
import {type RowChanges, useLayoutAnimation} from './layout-animation';

export interface TabNode {
  readonly uniqId: string;
  /** The list reuses components only between rows of the same type. */
  readonly type?: string;
}

type ListProps<Node> = FlashListProps<Node> & {ref?: Ref<FlashListRef<Node>>};

export interface TabFlashListProps<Node extends TabNode> extends Omit<FlashListProps<Node>, 'data'> {
  nodes: readonly Node[];
  /** The rows that the list has gained and lost. */
  nodesMeta?: RowChanges;
  /** Overrides all other properties. Also contains the list's ref. */
  listProps?: Partial<ListProps<Node>>;
}

const AnimatedList = Animated.createAnimatedComponent(FlashList) as unknown as ComponentType<
  ListProps<never>
>;

/**
 * The number of rows measured at once. By default the list measures two, and needs another render for each
 * pair until the screen is full.
 */
const overrideProps = {initialDrawBatchSize: 8};
const viewabilityConfig = {itemVisiblePercentThreshold: 75};
const getKey = ({uniqId}: TabNode) => uniqId;
const getType = ({type}: TabNode) => type;

/** Tells a list which rows can reuse each other's components. */
export const useOptimizedGetItemType = (_nodes: readonly TabNode[]) => getType;

/** The rows of one tab. They are measured when they are rendered. */
export const TabFlashList = <Node extends TabNode>({
  nodes,
  nodesMeta,
  listProps,
  testID,
  ...props
}: TabFlashListProps<Node>) => {
  const {styles} = useStyles(stylesheet);
  useLayoutAnimation(nodesMeta, listProps?.ref as RefObject<unknown> | undefined);
  const List = AnimatedList as unknown as ComponentType<ListProps<Node>>;
  return (
    <List
      data={nodes}
      keyExtractor={getKey}
      getItemType={useOptimizedGetItemType(nodes)}
      drawDistance={500}
      overrideProps={overrideProps}
      contentContainerStyle={styles.content}
      viewabilityConfig={viewabilityConfig}
      accessible={false}
      importantForAccessibility="no"
      {...props}
      {...listProps}
      testID={combineTestID(testID, 'TabNodesList')}
    />
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  content: {backgroundColor: colors.surface.surfacePrimary},
}));
