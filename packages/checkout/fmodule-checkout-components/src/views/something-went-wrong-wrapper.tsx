import {EIllustrations} from '@lmco/dsgn-sstm';
import {ZeroScreen} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import type {ReactNode} from 'react';
import {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly isError: boolean;
  /** Loads the content again. If it returns a promise, the error stays until that is settled. */
  readonly onRefresh: () => unknown;
  readonly minHeight?: number | undefined;
  readonly isRefreshing?: boolean | undefined;
  readonly isButtonDisabled?: boolean | undefined;
  readonly testID?: string | undefined;
  readonly children?: ReactNode;
};

/** A block that shows an error and a retry button if it couldn't be loaded. */
export const SomethingWentWrongWrapper = ({
  isError,
  onRefresh,
  minHeight,
  isRefreshing = false,
  isButtonDisabled = false,
  testID,
  children,
}: Props) => {
  const [isRunning, setIsRunning] = useState(false);
  const isShown = useRef(true);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  if (!isError && !isRunning) return children;

  const refresh = async () => {
    setIsRunning(true);
    try {
      await onRefresh();
    } catch {
      // The parent reports the failure through `isError`.
    } finally {
      if (isShown.current) setIsRunning(false);
    }
  };
  return (
    <View style={{minHeight}} testID={testID}>
      <ZeroScreen
        illustration={EIllustrations.IllustrationRedesignZeroScreen404}
        title={t('errorPage.title')}
        subtitle={t('errorPage.subTitle')}
        primaryButton={{
          title: {text: t('errorPage.refresh'), style: 'semibold'},
          isLoading: isRefreshing || isRunning,
          isDisabled: isButtonDisabled,
          onPress: () => void refresh(),
          prefixTestID: combineTestID(testID, 'Button'),
        }}
      />
    </View>
  );
};
