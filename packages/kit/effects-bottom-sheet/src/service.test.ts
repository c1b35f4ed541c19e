import {expect, it, vi} from 'vitest';
import {BottomSheetService} from '../index';

it('opens and closes mounted sheets of both kinds by their id', () => {
  const service = new BottomSheetService();
  const modal = {present: vi.fn(), dismiss: vi.fn()};
  const inline = {expand: vi.fn(), collapse: vi.fn()};
  const old = {present: vi.fn(), dismiss: vi.fn()};
  service.register('modal', {current: old});
  service.register('modal', {current: modal});
  service.register('inline', {current: inline});
  service.register('not drawn', {current: null});
  for (const id of ['modal', 'inline', 'not drawn', 'unknown']) {
    service.present(id);
    service.dismiss(id);
  }
  service.clear('modal');
  service.present('modal');
  for (const call of [modal.present, modal.dismiss, inline.expand, inline.collapse])
    expect(call).toHaveBeenCalledOnce();
  expect(old.present).not.toHaveBeenCalled();
});
