import {useDisposeWithRoute, useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Header, HoldStill, ModalSkeleton} from '@lmco/dsgn-sstm/views';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import {FlatList, View} from 'react-native';
import type {ListItem} from '../items';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {ListState, State} from '../state';
import {t} from '../texts';
import {EmptyScreen, ErrorScreen} from './end-screens';
import {ActionBlock, RetailerInfo, SelectAllControl} from './list-parts';
import {ProductRow} from './product-row';

export {t} from '../texts';

type ListProps = {readonly state: ListState; readonly dispatch: (message: Msg) => void};

const keyOf = ({id}: ListItem) => id;

const ProductList = ({state, dispatch}: ListProps) => {
  const {styles} = useStyles(stylesheet);
  const {listItems, retailerLogoImage, retailerBackgroundColor} = state.data;
  useEffect(() => dispatch(msgs.trackPreassembledBasketListViewedEvent()), [dispatch]);
  return (
    <>
      <HoldStill isSaving={state.type === 'ADDING_TO_CART'}>
        <FlatList
          data={listItems}
          keyExtractor={keyOf}
          renderItem={({item}) => <ProductRow item={item} dispatch={dispatch} />}
          ListHeaderComponent={
            <>
              <RetailerInfo
                retailerLogoImage={retailerLogoImage}
                retaileBackgroundColor={retailerBackgroundColor}
              />
              <SelectAllControl
                isChecked={listItems.every(({selectedPacks}) => selectedPacks > 0)}
                onValueChange={selected => dispatch(msgs.handleSelectAllChange(selected))}
              />
            </>
          }
          style={styles.list}
          contentContainerStyle={styles.content}
        />
      </HoldStill>
      <ActionBlock
        isDisabled={listItems.every(({selectedPacks}) => selectedPacks === 0)}
        isLoading={state.type === 'ADDING_TO_CART'}
        onActionButtonPress={() => dispatch(msgs.handleAddToCartPress())}
      />
    </>
  );
};

type Props = ScreenProps<{readonly instanceID: string}>;

/** A ready basket, from which the customer takes what they like. */
export const PreAssembledCartModal = ({route, navigation}: Props) => {
  const {instanceID} = route.params;
  const {styles} = useStyles(stylesheet);
  const [state, dispatch] = useSpawnedModule<State, Msg>(instanceID);
  useDisposeWithRoute(instanceID);
  const close = () => navigation.goBack();
  const isEmpty = 'data' in state ? state.data.listItems.length === 0 : state.type === 'DISABLED';
  if (state.type === 'ERROR')
    return <ErrorScreen handleBackPress={close} handleRefresh={() => dispatch(msgs.refresh())} />;
  if (isEmpty) return <EmptyScreen handlePress={close} />;
  return (
    <View style={styles.screen} testID="PreAssembledCartScreen">
      <Header title={t('title')} useTopInset onClose={close} prefixTestID="PreAssembledCart" />
      {'data' in state ? <ProductList state={state} dispatch={dispatch} /> : <ModalSkeleton />}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  list: components.flex,
  content: {paddingBottom: paddings.x16},
}));
