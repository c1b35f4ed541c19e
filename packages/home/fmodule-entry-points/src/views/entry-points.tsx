import type {StateProvider} from '@lmco/core-runtime';
import {connect} from '@lmco/core-runtime/views';
import {ShelfRow} from '@lmco/dsgn-sstm/views';
import {selectIsRetailerLoyaltiesLoading} from '@lmco/smodule-retailer-loyalties';
import {combineTestID} from '@lmco/utils-views';
import {Seen} from '@lmco/utils-views/views';
import {View} from 'react-native';
import {NewEntryPointsConfig} from '../config';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {EntryPointsPublicState, EntryPointType, Loyalty} from '../state';
import {t} from '../texts';
import {EntryPointItem} from './entry-point-item';

/** The name of this item says whether the customer already has the retailer's card. */
export const LoyaltyEntryPointItem = ({
  loyalty: {loyaltyName, loyaltyStatus},
  ...props
}: {
  readonly loyalty: Loyalty;
  readonly isSingle: boolean;
  readonly prefixTestID?: string | undefined;
  readonly onPressHandler: (type: EntryPointType) => void;
}) => (
  <EntryPointItem
    {...props}
    type="pl_retailer"
    icon={NewEntryPointsConfig.pl_retailer.icon}
    name={t(loyaltyStatus === 'registered' ? 'loyaltyCards.myCard' : 'loyaltyCards.card') + loyaltyName}
  />
);

type Props = {
  readonly state: (NonNullable<EntryPointsPublicState> & {readonly isLoading: boolean}) | null;
  readonly dispatch: (message: Msg) => void;
  readonly retailerId?: number | undefined;
  readonly testID?: string;
};

const EntryPoints = ({state, dispatch, retailerId, testID}: Props) => {
  const loyalty = state?.loyalty;
  if (!state?.types.length) return null;
  const isSingle = state.types.length === 1;
  const renderItem = (type: EntryPointType) => {
    const shared = {
      isSingle,
      prefixTestID: combineTestID(testID, type),
      onPressHandler: (pressed: EntryPointType) => dispatch(msgs.onPress(pressed)),
    };
    return type === 'pl_retailer' && loyalty ? (
      <Seen
        key={type}
        style={isSingle && {flex: 1}}
        contentKey={retailerId ?? false}
        onSeen={() => retailerId !== undefined && dispatch(msgs.trackRetailerCardButtonViewed({retailerId}))}
      >
        <LoyaltyEntryPointItem {...shared} loyalty={loyalty} />
      </Seen>
    ) : (
      <EntryPointItem {...shared} type={type} {...NewEntryPointsConfig[type]} />
    );
  };
  if (isSingle)
    return <View style={{flexDirection: 'row', paddingHorizontal: 16}}>{state.types.map(renderItem)}</View>;
  return (
    <ShelfRow
      testID={testID}
      inset={0}
      data={state.types}
      keyExtractor={type => type}
      renderItem={renderItem}
    />
  );
};

/** A row of shortcuts into the store, on the screen's grey background. */
export const EntryPointsComponent = connect(
  moduleDefinition,
  EntryPoints,
  (state: EntryPointsPublicState, provider: StateProvider) =>
    state && {...state, isLoading: selectIsRetailerLoyaltiesLoading(provider)},
);
