import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, BottomBar, ButtonDefault, ScreenWithHeader} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getLxRequisitesScreenState} from '../selectors';
import type {LxRequisites} from '../server';
import {t} from '../texts';
import {RequisitesField, RequisitesListSkeleton} from './parts';

export {t} from '../texts';

const FIELDS = [
  'companyName',
  'companyAddress',
  'companyInn',
  'companyKpp',
  'companySettlementAcc',
  'companyBik',
  'companyBankTypeName',
] as const satisfies readonly (keyof LxRequisites)[];

type Props = BoundScreenProps<ReturnType<typeof getLxRequisitesScreenState>, Msg>;

/** Details of the account to pay to, for customers who pay without an invoice. */
export const LxRequisitesView = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {requisites, isFailed, isDownloading} = state;
  const copy = (value: string) => dispatch(msgs.REQUISITE_LONG_PRESS(value));
  return (
    <ScreenWithHeader
      title={t('requisites.title')}
      onBack={() => dispatch(msgs.TAP_GO_BACK())}
      prefixTestID="B2BLxRequisites"
      isWhite
    >
      <ScrollView contentContainerStyle={styles.content}>
        {requisites ? (
          FIELDS.map(field => (
            <RequisitesField
              key={field}
              title={t(`requisites.${field}`)}
              value={requisites[field]}
              onLongPress={copy}
            />
          ))
        ) : isFailed ? (
          <BlockNotice
            text={t('errors.REQUISITES_UNAVAILABLE')}
            onPress={() => dispatch(msgs.REFETCH_REQUISITES())}
          />
        ) : (
          <RequisitesListSkeleton />
        )}
      </ScrollView>
      {requisites ? (
        <BottomBar>
          <View style={styles.button}>
            <ButtonDefault
              size="xl"
              buttonStyle="secondary"
              title={t('requisites.download')}
              isLoading={isDownloading}
              onPress={() => dispatch(msgs.TAP_DOWNLOAD_LX_REQUISITES())}
              prefixTestID="B2BLxRequisites_download"
            />
          </View>
        </BottomBar>
      ) : null}
    </ScreenWithHeader>
  );
};

export const LxRequisitesScreen = connectToRoute(
  moduleDefinition,
  LxRequisitesView,
  getLxRequisitesScreenState,
);

const stylesheet = createStyleSheet(({paddings}) => ({
  content: {paddingHorizontal: paddings.x8, paddingVertical: paddings.x4},
  button: {flex: 1},
}));
