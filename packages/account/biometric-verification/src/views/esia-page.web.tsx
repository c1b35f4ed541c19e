import {Link} from '@lmco/dsgn-sstm/views';
import {openUrl} from '@lmco/effects-device';
import {PORTAL_URL} from '../portal';
import {t} from '../texts';
import type {EsiaPageView} from './esia-page.types';

/** A link, because the portal can't be embedded in another page. */
export const EsiaPage: EsiaPageView = ({onFailure}) => (
  <Link onPress={() => openUrl(PORTAL_URL).catch(onFailure)}>{t('checkout.buttonsTitles.main')}</Link>
);
