import {Link} from '@lmco/dsgn-sstm/views';
import {openUrl} from '@lmco/effects-device';
import {PORTAL_URL} from '../portal';
import {t} from '../texts';
import type {EsiaPageView} from './esia-page.types';

/** The portal lets nobody show it within a page. */
export const EsiaPage: EsiaPageView = ({onFailure}) => (
  <Link onPress={() => openUrl(PORTAL_URL).catch(onFailure)}>{t('checkout.buttonsTitles.main')}</Link>
);
