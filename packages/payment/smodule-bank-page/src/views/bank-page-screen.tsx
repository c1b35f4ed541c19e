import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {Header, LoaderWrapper, Typography, ZeroScreen} from '@lmco/dsgn-sstm/views';
import {useResultAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {usePreventRemove} from '@lmco/smodule-navigation/views';
import {useIsTakingLong} from '@lmco/utils-views';
import {useHardwareBackPress} from '@lmco/utils-views/views';
import {View} from 'react-native';
import {t} from '../texts';
import {BankPage} from './bank-page';
import type {BankPageProps} from './bank-page.types';

type Props = Omit<BankPageProps, 'source'> & {
  readonly title: string;
  /** `undefined` while its URL is being requested. */
  readonly source?: BankPageProps['source'] | undefined;
  /** Shown instead of a page that failed to load. */
  readonly failure?:
    | {
        readonly title: string;
        readonly text: string;
        readonly buttonText: string;
        readonly onPress: () => void;
      }
    | undefined;
  /** The page has ended, and the server is asked for the result. */
  readonly isBusy?: boolean;
  readonly testID: string;
};

const SLOW_CHECK_MS = 5000;

/**
 * A customer who has just paid wants to see that something is still happening. The Back button of the phone
 * still works.
 */
const CheckingLoader = () => {
  const {styles} = useStyles(stylesheet);
  const isSlow = useIsTakingLong(SLOW_CHECK_MS);
  useResultAnnounce(isSlow ? t('slow') : undefined);
  return (
    <>
      <LoaderWrapper isLoading />
      <View style={styles.word}>
        {isSlow ? <Typography.BodyM style={styles.text}>{t('slow')}</Typography.BodyM> : null}
      </View>
    </>
  );
};

/**
 * The screen around a bank's page. Only its Back button or that of the phone leaves it, because an accidental
 * swipe would lose a lot.
 */
export const BankPageScreen = ({title, source, failure, isBusy, onBack, testID, ...page}: Props) => {
  const {styles} = useStyles(stylesheet);
  usePreventRemove(true);
  useHardwareBackPress(() => {
    onBack();
    return true;
  });
  const content = () => {
    if (failure) {
      const {title: name, text, buttonText, onPress} = failure;
      return (
        <ZeroScreen
          illustration={EIllustrations.IllustrationRedesignZeroScreen404}
          title={name}
          subtitle={text}
          primaryButton={{size: 'l', title: buttonText, onPress, prefixTestID: `${testID}Retry`}}
        />
      );
    }
    return source && !isBusy ? (
      <BankPage key={source.uri} source={source} onBack={onBack} {...page} />
    ) : (
      <CheckingLoader />
    );
  };
  return (
    <View style={styles.screen} testID={testID}>
      <Header useTopInset title={title} onBack={onBack} prefixTestID={testID} />
      <View style={styles.page}>{content()}</View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary, paddingBottom: insets.bottom},
  page: {flex: 1, justifyContent: 'center'},
  word: {
    position: 'absolute',
    zIndex: 1,
    top: '50%',
    left: paddings.x8,
    right: paddings.x8,
    marginTop: paddings.x16,
  },
  text: {color: colors.text.textPrimary, textAlign: 'center'},
}));
