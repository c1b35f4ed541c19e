import {Shadows} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import {tMap} from '@lmco/smodule-daas-select-address';
import moon from '../../assets/moon.webp';

/** Start and end of the couriers' working day. At other times, the night warning is shown. */
const WORKING_HOURS_FOR_NIGHT_WARNING = [7, 23] as const;

export const isNight = (date: Date): boolean => {
  const [first, last] = WORKING_HOURS_FOR_NIGHT_WARNING;
  return date.getHours() < first || date.getHours() >= last;
};

const illustration = {source: moon, width: 40, height: 40};

export const NightWarning = () => (
  <BannerNotification
    type="white"
    verticalAlign="center"
    shadow={Shadows.Soft.S}
    description={tMap('map.bottomForm.nightWarning')}
    illustration={illustration}
  />
);
