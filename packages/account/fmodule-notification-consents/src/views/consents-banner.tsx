import type {BoundProps, ConnectedProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {EIllustrations} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {BannerMsg} from '../banner/messages';
import {bannerMsgs} from '../banner/messages';
import {moduleDefinition} from '../banner/module';
import {selectVariant} from '../banner/state';
import {tBanner as t} from '../texts';

type ShownVariant = {readonly variant: ReturnType<typeof selectVariant>};
type LookProps = {
  readonly type?: 'default' | 'white';
  /** Applied only while the banner is visible. */
  readonly style?: StyleProp<ViewStyle>;
};
type Props = BoundProps<ShownVariant, BannerMsg> & LookProps;

const ConsentsBannerView = ({state: {variant}, dispatch, type = 'white', style}: Props) =>
  variant ? (
    <View style={style}>
      <BannerNotification
        type={type}
        title={t(`${variant}.title`)}
        description={t(`${variant}.description`)}
        illustration={{source: EIllustrations.IllustrationMPhoneSuccess, width: 40, height: 40}}
        action={{text: t(`${variant}.buttonText`), onPress: () => dispatch(bannerMsgs.bannerPress())}}
        onRequestClose={() => dispatch(bannerMsgs.bannerClose())}
        closeLabel={t('accessibility.closeButton')}
        prefixTestID="Consents"
      />
    </View>
  ) : null;

const ConnectedBanner = connect(
  moduleDefinition,
  ConsentsBannerView,
  (state, provider): ShownVariant => ({
    variant: selectVariant(state, provider),
  }),
);

/** Asks for the phone's permission or for the customer's consent to notifications. */
export const ConsentsBanner = (props: Pick<ConnectedProps, 'instanceID'> & LookProps) => {
  const {addOnDisposeCallback} = useDisposeOnUnmountHandler();
  return <ConnectedBanner {...props} addOnDisposeCallback={addOnDisposeCallback} />;
};
