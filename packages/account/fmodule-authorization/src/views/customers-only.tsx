import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmptyComponent, ScreenWithHeader} from '@lmco/dsgn-sstm/views';
import {useIsAuthorized} from '@lmco/smodule-auth/views';
import type {ScreenNavigation} from '@lmco/smodule-navigation';
import type {ComponentType} from 'react';
import {AUTHORIZATION_SCREEN} from '../ids';
import {t} from '../texts';

type Texts = {readonly title: string; readonly offer: string};

/** Wraps a screen that is only for signed-in customers. A guest sees an offer to sign in first. */
export const customersOnly = <Props extends {readonly navigation: ScreenNavigation}>(
  Page: ComponentType<Props>,
  {title, offer}: Texts,
) => {
  const CustomersOnly = (props: Props) => {
    const {navigation} = props;
    if (useIsAuthorized()) return <Page {...props} />;
    return (
      <ScreenWithHeader title={title} onBack={() => navigation.goBack()}>
        <ListEmptyComponent
          testID="SignInOffer"
          emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
          title={offer}
          buttonText={t('buttons.signIn')}
          onPress={() => navigation.navigate(AUTHORIZATION_SCREEN, {})}
        />
      </ScreenWithHeader>
    );
  };
  return CustomersOnly;
};
