import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton, ZeroScreen} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ScreenPlaceholder} from '@lmco/utils-b2b/views';
import {View} from 'react-native';
import {DocumentsScreen} from '../../views/screen-parts';
import type {Msg} from '../messages';
import {closeOrderDocuments, reloadSettings} from '../messages';
import {moduleDefinition} from '../module';
import {getOrderProps} from '../state';
import {t} from '../texts';
import {OrderForm} from './order-form';

export {t} from '../texts';

type Props = BoundScreenProps<
  ReturnType<typeof getOrderProps>,
  Msg,
  ScreenParams<'B2B_MAKE_DOCUMENTS_ORDER_MAIN_SCREEN'>
>;

const SKELETON_FIELDS = [0, 1, 2, 3];

const LoadingForm = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <Skeleton padding={0}>
      <View style={styles.loading}>
        {SKELETON_FIELDS.map(field => (
          <Rectangle key={field} width="100%" height={56} borderRadius={12} />
        ))}
      </View>
    </Skeleton>
  );
};

const Content = ({
  state,
  dispatch,
  testID,
}: Pick<Props, 'state' | 'dispatch'> & {readonly testID: string}) => {
  const {type, data, hasBranches} = state;
  if (type === 'LOADING_ERROR')
    return (
      <ScreenPlaceholder
        testID={testID}
        title={t('error.title')}
        message={t('error.message')}
        buttonText={t('error.button')}
        onButtonPress={() => dispatch(reloadSettings)}
      />
    );
  if (!data) return <LoadingForm />;
  if (data.document === null || data.year === null)
    return (
      <ZeroScreen illustration={EIllustrations.IllustrationRedesignZeroScreenEmpty} title={t('nothing')} />
    );
  return (
    <OrderForm
      data={data}
      hasBranches={hasBranches}
      isSending={type === 'LOADING_ORDER'}
      dispatch={dispatch}
      testID={testID}
    />
  );
};

const MakeOrderDocuments = ({state, dispatch, route}: Props) => (
  <DocumentsScreen
    title={t('title')}
    companyId={route.params.flags.companyId}
    closeLabel={t('accessibility.close')}
    testID={route.name}
    onClosePress={() => dispatch(closeOrderDocuments)}
  >
    <Content state={state} dispatch={dispatch} testID={route.name} />
  </DocumentsScreen>
);

export const MakeOrderDocumentsScreen = connectToRoute(moduleDefinition, MakeOrderDocuments, getOrderProps);

const stylesheet = createStyleSheet(({paddings}) => ({loading: {gap: paddings.x4, padding: paddings.x8}}));
