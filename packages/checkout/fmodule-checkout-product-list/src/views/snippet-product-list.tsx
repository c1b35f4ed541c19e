import {useSpawnWithToRoute} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, PressArea, ShelfRow} from '@lmco/dsgn-sstm/views';
import {memo, type ReactNode, useEffect} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {ListItem, Snippet, State} from '../state';
import {ProductImage} from './product-image';

type SnippetProps = {
  readonly snippet: Snippet;
  readonly index: number;
  readonly dispatch: (msg: Msg) => void;
  readonly children?: ReactNode;
};

const getKey = ({key}: ListItem) => key;

const SnippetBlock = ({snippet, index, dispatch, children}: SnippetProps) => {
  useEffect(() => dispatch(msgs.snippetRendered(index)), [dispatch, index]);
  const open = () => dispatch(msgs.snippetPress(index));
  const renderItem = (item: ListItem) => (
    // A press on the goods opens the list. The keyboard uses the link in the title of the block instead.
    <PressArea role="img" tabIndex={-1} onPress={open} aria-label={`${item.title}, ${item.countText}`}>
      <ProductImage product={item} />
    </PressArea>
  );
  return (
    <PageBlock
      title={snippet.title}
      subtitle={snippet.details}
      link={{
        title: snippet.positions,
        accessibilityLabel: `${snippet.title}, ${snippet.positions}`,
        onPress: open,
        testID: 'CheckoutProductListOpen',
      }}
    >
      <ShelfRow data={snippet.items} renderItem={renderItem} keyExtractor={getKey} />
      {children}
    </PageBlock>
  );
};

type Props = {
  readonly state: State;
  readonly dispatch: (msg: Msg) => void;
  /** More information about the goods, shown below the last block. */
  readonly children?: ReactNode;
};

export const NotConnectedSnippetProductList = ({state: {snippets}, dispatch, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (snippets.length === 0) return null;
  return (
    <View style={styles.blocks}>
      {snippets.map((snippet, index) => (
        <SnippetBlock key={index} snippet={snippet} index={index} dispatch={dispatch}>
          {index === snippets.length - 1 ? children : null}
        </SnippetBlock>
      ))}
    </View>
  );
};

/** A preview of the ordered goods. A press opens the full list. */
export const SnippetProductListSmart = memo(({children}: Pick<Props, 'children'>) => {
  const [state, dispatch] = useSpawnWithToRoute(moduleDefinition);
  return (
    <NotConnectedSnippetProductList state={state} dispatch={dispatch}>
      {children}
    </NotConnectedSnippetProductList>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  blocks: {gap: paddings.x4},
}));
