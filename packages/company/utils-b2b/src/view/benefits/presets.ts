import delivery from './assets/delivery.webp';
import discount from './assets/discount.webp';
import documents from './assets/documents.webp';
import manager from './assets/manager.webp';

/** Pictures of the benefits for companies, and the position of each in its circle. */
export const BENEFIT_PRESETS = {
  DISCOUNT: {source: discount, positions: {left: -12, top: 6}},
  DOCUMENTS: {source: documents, positions: {left: -5, top: 10}},
  DELIVERY: {source: delivery, positions: {left: -10, top: 6}},
  MANAGER: {source: manager, positions: {left: -12, top: 8}},
} as const;

/** Returns `undefined` for a benefit that this version of the app doesn't have. */
export const findBenefitPreset = (name: string) =>
  Object.hasOwn(BENEFIT_PRESETS, name) ? BENEFIT_PRESETS[name as keyof typeof BENEFIT_PRESETS] : undefined;
