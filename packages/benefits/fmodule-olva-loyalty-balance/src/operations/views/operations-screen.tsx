import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ListEmpty, Rectangle, ScreenWithHeader, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {FlatList, View} from 'react-native';
import type {Msg, State} from '../module';
import {moduleDefinition, msgs} from '../module';
import type {Operation} from '../server';
import {t} from '../texts';
import {OperationSum} from './operation-sum';
import {getOperationDate} from './operation-texts';

export {t} from '../texts';

const SKELETON_KEYS = [0, 1, 2, 3, 4, 5];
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

const OperationsSkeleton = () => (
  <View style={useStyles(stylesheet).styles.skeleton}>
    <Skeleton padding={0}>
      {SKELETON_KEYS.map(row => (
        <Rectangle key={row} width="100%" height={40} radius={8} />
      ))}
    </Skeleton>
  </View>
);

/** All accruals and charges of bonuses. */
const Operations = ({state: {answer}, dispatch, navigation}: BoundScreenProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('screenTitle'));
  const renderOperations = () => {
    if (!answer) return <OperationsSkeleton />;
    if (!answer.ok)
      return (
        <ListEmpty
          emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
          title={t('failed')}
          buttonText={t('retry')}
          onPress={() => dispatch(msgs.tapRetry())}
        />
      );
    const {operations} = answer.success;
    if (operations.length === 0)
      return <ListEmpty emptyImage={EIllustrations.IllustrationRedesignZeroScreen404} title={t('empty')} />;
    return (
      <FlatList
        data={operations}
        keyExtractor={keyOf}
        renderItem={renderRow}
        contentContainerStyle={styles.list}
      />
    );
  };
  return (
    <ScreenWithHeader
      title={t('screenTitle')}
      onClose={() => navigation.goBack()}
      isWhite
      testID="LoyaltyOperations"
    >
      {renderOperations()}
    </ScreenWithHeader>
  );
};

export const OperationsScreen = connectToRoute(moduleDefinition, Operations);

const stylesheet = createStyleSheet(({components, colors, paddings}, {insets}) => ({
  list: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8 + insets.bottom},
  row: {...components.rowAI, minHeight: 60, gap: paddings.x6, paddingVertical: paddings.x4},
  texts: {flex: 1},
  date: {color: colors.text.textTertiary},
  skeleton: {padding: paddings.x8},
}));
