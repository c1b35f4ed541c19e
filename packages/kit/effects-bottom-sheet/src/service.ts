/** A modal sheet that opens over the screen, or an inline sheet that expands within it. */
export type SheetHandle =
  | {readonly present: () => void; readonly dismiss: () => void}
  | {readonly expand: () => void; readonly collapse: () => void};

type SheetRef = {readonly current: SheetHandle | null};

/** Keeps the mounted bottom sheets by their ids, so that modules can open and close them. */
export class BottomSheetService {
  static readonly shared = new BottomSheetService();

  private readonly _refById = new Map<string, SheetRef>();

  register(id: string, handle: SheetRef): void {
    this._refById.set(id, handle);
  }

  clear(id: string): void {
    this._refById.delete(id);
  }

  present(id: string): void {
    const sheet = this._refById.get(id)?.current;
    if (!sheet) return;
    if ('present' in sheet) sheet.present();
    else sheet.expand();
  }

  dismiss(id: string): void {
    const sheet = this._refById.get(id)?.current;
    if (!sheet) return;
    if ('dismiss' in sheet) sheet.dismiss();
    else sheet.collapse();
  }
}
