import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ScreenPlaceholder} from '@lmco/utils-b2b/views';
import {DocumentsScreen} from '../../views/screen-parts';
import type {Msg} from '../messages';
import {closeErrorOrder, closeSuccessOrder, openOrderedDocuments} from '../messages';
import {moduleDefinition} from '../module';
import {getOrderProps} from '../state';
import {t} from '../texts';

export {t} from '../texts';

type Props = BoundScreenProps<ReturnType<typeof getOrderProps>, Msg>;

const SuccessOrder = ({state, dispatch, route}: Props) => {
  const close = () => dispatch(closeSuccessOrder);
  return (
    <DocumentsScreen
      title={t('title')}
      companyId={state.data?.companyId}
      closeLabel={t('accessibility.close')}
      testID={route.name}
      onClosePress={close}
    >
      <ListEmpty
        emptyImage={EIllustrations.IllustrationMSuccess}
        title={t('success.title')}
        description={t('success.description')}
        buttonText={t('success.orderedDocuments')}
        onPress={() => dispatch(openOrderedDocuments)}
        textButtonTitle={t('success.ok')}
        onPressTextButton={close}
        prefixTestID={route.name}
      />
    </DocumentsScreen>
  );
};

const ErrorOrder = ({state, dispatch, route}: Props) => {
  const close = () => dispatch(closeErrorOrder);
  return (
    <DocumentsScreen
      title={t('title')}
      companyId={state.data?.companyId}
      closeLabel={t('accessibility.close')}
      testID={route.name}
      onClosePress={close}
    >
      <ScreenPlaceholder
        testID={route.name}
        title={t('error.title')}
        message={t('error.message')}
        buttonText={t('error.button')}
        onButtonPress={close}
      />
    </DocumentsScreen>
  );
};

export const SuccessOrderScreen = connectToRoute(moduleDefinition, SuccessOrder, getOrderProps);
export const ErrorOrderScreen = connectToRoute(moduleDefinition, ErrorOrder, getOrderProps);
