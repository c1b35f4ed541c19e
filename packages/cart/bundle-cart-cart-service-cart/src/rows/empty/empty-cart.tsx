import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {RecommendationList} from '@lmco/fmodule-recommendations-all/views';
import {memo} from 'react';
import {ScrollView, StyleSheet} from 'react-native';
import type {Msg} from './messages';
import {msgs} from './messages';
import {moduleDefinition} from './module';
import type {State} from './state';
import {t} from './texts';

type BlockProps = {
  readonly isAuthorized: boolean;
  readonly isStoreSelected?: boolean;
  readonly isRte?: boolean;
  readonly testID?: string | undefined;
  readonly dispatch: (message: Msg) => void;
};

/** Says that the cart is empty, and leads to products. */
export const EmptyCartBlock = memo((props: BlockProps) => {
  const {isAuthorized, isStoreSelected = false, isRte = false, testID, dispatch} = props;
  const button = !isStoreSelected
    ? 'buttons.chooseStore'
    : isRte
      ? 'buttons.installmentsActionButtonLabel'
      : 'buttons.navigateToCatalog';
  return (
    <ListEmpty
      emptyImage={EIllustrations.IllustrationMCartGoods}
      title={t('emptyCartTitle')}
      description={t('emptyCartDescription')}
      buttonText={t(button)}
      onPress={() => dispatch(msgs.pressMainButton())}
      // Guests may have products in the cart of their account.
      textButtonTitle={isAuthorized ? undefined : t('buttons.login')}
      onPressTextButton={() => dispatch(msgs.pressNavigateToAuth())}
      prefixTestID={testID}
    />
  );
});

type WrapperProps = {
  readonly state: State;
  readonly testID?: string | undefined;
  readonly dispatch: (message: Msg) => void;
};

export const EmptyCartWrapper = ({state, testID, dispatch}: WrapperProps) => {
  const {isAuthorized} = state.data;
  if (state.type === 'INITIAL')
    return (
      <ScrollView
        style={styles.screen}
        contentContainerStyle={styles.content}
        bounces={false}
        overScrollMode="never"
      >
        <EmptyCartBlock isAuthorized={isAuthorized} testID={testID} dispatch={dispatch} />
      </ScrollView>
    );
  const {currentStoreId, isRte} = state.data;
  return (
    <RecommendationList
      title={t('recommendationsEmptyCartTitle')}
      ListHeaderComponent={
        <EmptyCartBlock
          isStoreSelected
          isRte={isRte}
          isAuthorized={isAuthorized}
          testID={testID}
          dispatch={dispatch}
        />
      }
      flags={{place: 'cart', storeId: currentStoreId, trackAnalytics: true, isFromSeeAllPage: false}}
    />
  );
};

const Connected = connect(moduleDefinition, EmptyCartWrapper);

/** The empty cart. Its module ends when it unmounts. */
export const EmptyCart = ({testID}: {readonly testID?: string}) => (
  <Connected testID={testID} {...useDisposeOnUnmountHandler()} />
);

const styles = StyleSheet.create({screen: {flex: 1}, content: {flexGrow: 1}});
