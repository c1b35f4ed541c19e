import {EIllustrations} from '@lmco/dsgn-sstm';
import {ZeroScreen} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {useState} from 'react';
import {t} from '../texts';

type FullScreenErrorProps = {
  readonly isReloading?: boolean;
  readonly reload: () => unknown;
  readonly testID?: string;
};

export const FullScreenError = ({isReloading = false, reload, testID}: FullScreenErrorProps) => {
  const [isPending, setPending] = useState(false);
  const reloadWithLoader = async () => {
    setPending(true);
    try {
      await reload();
    } finally {
      setPending(false);
    }
  };
  return (
    <ZeroScreen
      illustration={EIllustrations.IllustrationRedesignZeroScreen404}
      title={t('errorPage.title')}
      subtitle={t('errorPage.subTitle')}
      primaryButton={{
        title: {text: t('errorPage.refresh'), style: 'semibold'},
        buttonStyle: 'primary',
        isLoading: isReloading || isPending,
        onPress: reloadWithLoader,
        prefixTestID: combineTestID(testID, 'Button'),
      }}
    />
  );
};
