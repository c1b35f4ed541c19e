import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BBText, Link, Typography} from '@lmco/dsgn-sstm/views';
import type {Msg} from '../checkout/messages';
import {msgs} from '../checkout/messages';
import {t} from '../checkout/texts';

/** A link to the terms of paying with bonuses. */
export const OfferLink = ({dispatch}: {readonly dispatch: (msg: Msg) => void}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <Typography.BodyS style={styles.text}>
      <BBText
        text={t('offerLinkRedesign.text')}
        codes={{
          link: ({children}) => (
            <Link onPress={() => dispatch(msgs.rulesLinkPressed())} prefixTestID="BonusRules">
              {children}
            </Link>
          ),
        }}
      />
    </Typography.BodyS>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({text: {color: colors.text.textTertiary}}));
