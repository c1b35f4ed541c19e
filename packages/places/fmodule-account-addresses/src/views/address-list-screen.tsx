import type {BoundProps} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {
  BottomBar,
  ButtonDefault,
  Circle,
  ListEmpty,
  PageBlock,
  Rectangle,
  ScreenWithHeader,
  Skeleton,
} from '@lmco/dsgn-sstm/views';
import type {
  AccountAddressesMsg,
  AccountAddressesState,
  ListedAddress,
} from '@lmco/smodule-account-addresses';
import {
  type ADDRESS_LIST_SCREEN,
  canDeleteAddress,
  EStateType,
  isLoaded,
  makeChooseAddress,
  msgs,
} from '@lmco/smodule-account-addresses';
import {connectToAccountAddresses, useAccountAddressesModule} from '@lmco/smodule-account-addresses/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {useCallback, useEffect} from 'react';
import {FlatList, View} from 'react-native';
import {t} from '../texts';
import {AddressItem} from './address-item';
import {AddressItemWithSwipe} from './address-item-with-swipe';
import {useDeleteAddress} from './use-delete-address';

const ROWS = [1, 2, 3];

const ListSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <Skeleton padding={0}>
      {ROWS.map(row => (
        <View key={row} style={styles.skeletonRow}>
          <Circle radius={12} />
          <View style={styles.skeletonTexts}>
            <Rectangle width="60%" height={20} radius={8} />
            <Rectangle width="40%" height={16} radius={8} />
          </View>
        </View>
      ))}
    </Skeleton>
  );
};

type Props = BoundProps<AccountAddressesState, AccountAddressesMsg>;

const keyOf = ({key}: ListedAddress) => key;

const AddressList = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const choose = useCallback((address: ListedAddress) => dispatch(makeChooseAddress(address)), [dispatch]);
  const edit = useCallback((address: ListedAddress) => dispatch(msgs.EDIT_ADDRESS(address)), [dispatch]);
  const remove = useDeleteAddress(useAccountAddressesModule());

  if (!isLoaded(state))
    return (
      <PageBlock>
        {state.type === EStateType.DISABLED ? (
          <ListEmpty
            emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
            title={t('guest.title')}
            description={t('guest.description')}
            buttonText={t('showOnMap')}
            onPress={() => dispatch(msgs.ADD_ADDRESS())}
          />
        ) : state.data.hasListFailed ? (
          <ListEmpty
            emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
            title={t('failed')}
            buttonText={t('retry')}
            onPress={() => dispatch(msgs.LOAD_LIST())}
          />
        ) : (
          <ListSkeleton />
        )}
      </PageBlock>
    );

  const {addressList, currentAddress, newChosenAddress, deletingIds, deliveryAvailability, retailer} =
    state.data;
  return (
    <FlatList
      data={addressList}
      keyExtractor={keyOf}
      role="radiogroup"
      aria-label={t('title')}
      style={styles.list}
      contentContainerStyle={addressList.length > 0 && styles.island}
      ListEmptyComponent={
        <PageBlock>
          <ListEmpty emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty} title={t('empty')} />
        </PageBlock>
      }
      renderItem={({item}) => {
        const isDeleting = item.id !== undefined && deletingIds.includes(item.id);
        const isPicked = newChosenAddress !== null && newChosenAddress.id === item.id;
        const isMissed = item.id !== undefined && deliveryAvailability[item.id] === false;
        return (
          <View style={isDeleting && styles.deleting}>
            <AddressItemWithSwipe
              address={item}
              onItemDelete={remove}
              isEnabled={canDeleteAddress(state) && !isDeleting}
              testID={`AddressItem-${item.key}`}
            >
              <AddressItem
                address={item}
                isChosen={currentAddress !== null && currentAddress.id === item.id}
                isBusy={isPicked}
                missingRetailer={isMissed ? retailer?.retailerName : undefined}
                onPress={choose}
                onEditPress={edit}
              />
            </AddressItemWithSwipe>
          </View>
        );
      }}
      testID="AddressList"
    />
  );
};

type ScreenOfList = ScreenProps<ScreenParams<typeof ADDRESS_LIST_SCREEN>>;

const AddressBook = ({state, dispatch, route}: Props & Pick<ScreenOfList, 'route'>) => {
  const {styles} = useStyles(stylesheet);
  const navigation = useNavigation();
  const {params} = route;
  useEffect(() => dispatch(msgs.LIST_OPENED(params ?? {})), [dispatch, params]);
  return (
    <ScreenWithHeader
      title={t('title')}
      onBack={navigation.canGoBack() ? () => navigation.goBack() : undefined}
    >
      <View style={styles.content}>
        <AddressList state={state} dispatch={dispatch} />
      </View>
      {isLoaded(state) && (
        <BottomBar>
          <View style={styles.button}>
            <ButtonDefault
              size="xl"
              title={t('add')}
              onPress={() => dispatch(msgs.ADD_ADDRESS())}
              prefixTestID="AddAddress"
            />
          </View>
        </BottomBar>
      )}
    </ScreenWithHeader>
  );
};

const ConnectedBook = connectToAccountAddresses(AddressBook);

export const AddressListScreen = ({route}: ScreenOfList) => <ConnectedBook route={route} />;

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  content: {flex: 1, paddingTop: paddings.x4},
  list: {flex: 1},
  island: {
    ...components.hidden,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    marginBottom: paddings.x4,
  },
  deleting: {opacity: 0.4, pointerEvents: 'none'},
  skeletonRow: {...components.rowAI, gap: paddings.x6, minHeight: 72},
  skeletonTexts: {flex: 1, gap: paddings.x3},
  button: {flex: 1},
}));
