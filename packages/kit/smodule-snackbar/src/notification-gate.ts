type Handler = (text: string, extra?: unknown) => void;

/** Holds back the latest notification until the app is allowed to show one. */
export class SnackbarNotificationService {
  handlers: Handler[] = [];
  canShowNotification = false;
  lastNotificationText: string | null = null;

  addHandler(handler: Handler): void {
    this.handlers.push(handler);
  }

  removeHandler(handler: Handler): void {
    this.handlers = this.handlers.filter(known => known !== handler);
  }

  handleNotification(text: string, extra?: unknown): void {
    if (!this.canShowNotification) {
      this.lastNotificationText = text;
      return;
    }
    for (const handler of this.handlers) handler(text, extra);
  }

  setCanShowNotification(canShow: boolean): void {
    this.canShowNotification = canShow;
    const text = this.lastNotificationText;
    if (!canShow || text === null) return;
    this.handleNotification(text);
    this.lastNotificationText = null;
  }
}
