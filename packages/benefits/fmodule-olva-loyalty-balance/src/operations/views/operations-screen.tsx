import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {Header, ListEmptyComponent, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {FlatList, View} from 'react-native';
import type {Msg} from '../ids';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import type {Operation} from '../server';
import type {Selected} from '../state';
import {selector} from '../state';
import {t} from '../texts';
import {OperationSum} from './operation-sum';
import {getOperationDate} from './operation-texts';

export {t} from '../texts';

type Props = Pick<BoundScreenProps<Selected, Msg>, 'state' | 'dispatch'>;

const ROWS = [0, 1, 2, 3, 4, 5];
const keyOf = ({id}: Operation) => id;

const Row = ({operation: item}: {readonly operation: Operation}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Typography.BodyM>{item.title ?? t(item.kind)}</Typography.BodyM>
        <Typography.BodyS style={styles.date}>{getOperationDate(item)}</Typography.BodyS>
      </View>
      <OperationSum {...item} />
    </View>
  );
};

const renderRow = ({item}: {readonly item: Operation}) => <Row operation={item} />;

const Body = ({state: {isLoading, isError, operations}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (isLoading)
    return (
      <View style={styles.skeleton}>
        <Skeleton padding={0}>
          {ROWS.map(row => (
            <Rectangle key={row} width="100%" height={40} radius={8} />
          ))}
        </Skeleton>
      </View>
    );
  if (!operations)
    return (
      <ListEmptyComponent
        testID="LoyaltyOperationsNotice"
        emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
        title={t(isError ? 'failed' : 'empty')}
        buttonText={isError ? t('retry') : undefined}
        onPress={() => dispatch(msgs.retry())}
      />
    );
  return (
    <FlatList
      data={operations}
      keyExtractor={keyOf}
      renderItem={renderRow}
      contentContainerStyle={styles.list}
    />
  );
};

const Operations = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('screenTitle'));
  return (
    <View style={styles.screen} testID="LoyaltyOperations">
      <Header title={t('screenTitle')} useTopInset onClose={() => dispatch(msgs.close())} />
      <Body state={state} dispatch={dispatch} />
    </View>
  );
};

/** All accruals and charges of bonuses. */
export const OperationsScreen = connectToRoute(moduleDefinition, Operations, selector);

const stylesheet = createStyleSheet(({components, colors, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  list: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8 + insets.bottom},
  row: {...components.rowAI, minHeight: 60, gap: paddings.x6, paddingVertical: paddings.x4},
  texts: {flex: 1},
  date: {color: colors.text.textTertiary},
  skeleton: {padding: paddings.x8},
}));
