import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  Header,
  KeyboardAvoider,
  LineControlRadio,
  ListEmpty,
  Rectangle,
  SearchField,
  Skeleton,
} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {buildStringWithDotSeparator, buildUIAddress} from '@lmco/utils-b2b';
import {combineTestID} from '@lmco/utils-views';
import type {ReactElement} from 'react';
import {useState} from 'react';
import {FlatList, View} from 'react-native';
import {getSubdivisionKey} from '../branch';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {Operator, Subdivision} from '../server';
import type {SelectableList, State} from '../state';
import {findIn} from '../state';
import {t} from '../texts';
import {ScreenWrapper} from './parts';

export {t} from '../texts';

type Row = {readonly title: string; readonly subtitle?: string};

type SearchListProps<Item> = {
  readonly title: string;
  readonly list: SelectableList<Item>;
  readonly keyOf: (item: Item) => string;
  readonly getRowTexts: (item: Item) => Row;
  readonly isChosen: (item: Item) => boolean;
  readonly onSelect: (item: Item) => void;
  readonly onCancel: () => void;
  readonly onReload: () => void;
  readonly footer?: ReactElement;
  readonly testID: string;
};

const getSearchText = ({title, subtitle = ''}: Row) => `${title} ${subtitle}`;

const SearchList = <Item,>(props: SearchListProps<Item>) => {
  const {styles} = useStyles(stylesheet);
  const [query, setQuery] = useState('');
  const {title, list, keyOf, getRowTexts, isChosen, onSelect, testID} = props;
  const found = findIn(list, query, item => getSearchText(getRowTexts(item)));
  const renderRow = ({item, index}: {readonly item: Item; readonly index: number}) => (
    <LineControlRadio
      size="m"
      {...getRowTexts(item)}
      isChecked={isChosen(item)}
      onPress={() => onSelect(item)}
      prefixTestID={combineTestID(testID, String(index))}
    />
  );
  const empty = {
    LOADING: (
      <Skeleton padding={0}>
        <View style={styles.rows}>
          {(['60%', '80%', '50%'] as const).map(width => (
            <Rectangle key={width} width={width} height={24} borderRadius={8} />
          ))}
        </View>
      </Skeleton>
    ),
    READY: <ListEmpty title={t('nothingFound')} prefixTestID={testID} />,
    ERROR: (
      <ListEmpty
        emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
        title={t('notLoaded')}
        buttonText={t('error.internal.button')}
        onPress={props.onReload}
        prefixTestID={testID}
      />
    ),
  }[list.type];
  return (
    <ScreenWrapper testID={testID}>
      <KeyboardAvoider style={styles.room}>
        <Header
          title={title}
          useTopInset
          buttonsType="text"
          rightButtons={[{title: t('cancelSearch'), onPress: props.onCancel, enableRightPadding: false}]}
          prefixTestID={testID}
        />
        <SearchField
          placeholder={t('find')}
          leftIcon={{name: IconNames.catalogSearch16, size: 16}}
          hasClearButton
          value={query}
          onChangeText={setQuery}
          prefixTestID={testID}
        />
        <FlatList
          data={found}
          keyExtractor={keyOf}
          renderItem={renderRow}
          contentContainerStyle={styles.rows}
          ListEmptyComponent={empty}
          ListFooterComponent={list.type === 'LOADING' ? null : props.footer}
        />
      </KeyboardAvoider>
    </ScreenWrapper>
  );
};

type Props = BoundScreenProps<State, Msg>;

const SearchEdmOperator = ({state, dispatch, route}: Props) => {
  const {operators} = state.data;
  return (
    <SearchList<Operator>
      title={t('connectEdm.operator.search')}
      list={operators}
      keyOf={({id}) => id}
      getRowTexts={({name}) => ({title: name})}
      isChosen={({id}) => id === operators.chosen?.id}
      onSelect={operator => dispatch(msgs.selectOperator(operator))}
      onCancel={() => dispatch(msgs.cancelSearch())}
      onReload={() => dispatch(msgs.reloadLists())}
      testID={route.name}
    />
  );
};

const getSubdivisionTexts = ({name, kpp, address}: Subdivision): Row => ({
  title: buildUIAddress(address),
  subtitle: buildStringWithDotSeparator({str: name}, {prefix: t('connectEdm.company.kpp'), str: kpp}),
});

const SearchSubdivisions = ({state, dispatch, route}: Props) => {
  const {subdivisions, isBranchTyped} = state.data;
  const chosenKey = subdivisions.chosen && !isBranchTyped ? getSubdivisionKey(subdivisions.chosen) : null;
  return (
    <SearchList<Subdivision>
      title={t('connectEdm.subdivision.search')}
      list={subdivisions}
      keyOf={getSubdivisionKey}
      getRowTexts={getSubdivisionTexts}
      isChosen={subdivision => getSubdivisionKey(subdivision) === chosenKey}
      onSelect={subdivision => dispatch(msgs.selectSubdivision(subdivision))}
      onCancel={() => dispatch(msgs.cancelSearch())}
      onReload={() => dispatch(msgs.reloadLists())}
      footer={
        <ButtonDefault
          size="l"
          buttonStyle="secondary"
          title={t('connectEdm.subdivision.type')}
          onPress={() => dispatch(msgs.typeSubdivision())}
          prefixTestID={combineTestID(route.name, 'Type')}
        />
      }
      testID={route.name}
    />
  );
};

export const SearchEdmOperatorScreen = connectToRoute(moduleDefinition, SearchEdmOperator);
export const SearchSubdivisionsScreen = connectToRoute(moduleDefinition, SearchSubdivisions);

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  room: {flex: 1},
  rows: {
    flexGrow: 1,
    gap: paddings.x12,
    padding: paddings.x8,
    paddingBottom: paddings.x8 + insets.bottom,
  },
}));
