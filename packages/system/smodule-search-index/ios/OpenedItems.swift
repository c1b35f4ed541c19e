import Foundation

/// Stores the search result that the customer has opened, because iOS reports it once, maybe before the app is ready.
final class OpenedItems {
  static let shared = OpenedItems()

  private let lock = NSLock()
  private var listener: ((String) -> Void)?
  private var unheard: String?

  /// The search result that has started the app.
  var launchItem: String? {
    lock.lock()
    defer { lock.unlock() }
    return unheard
  }

  func clearLaunchItem() {
    lock.lock()
    defer { lock.unlock() }
    unheard = nil
  }

  func listen(_ listener: ((String) -> Void)?) {
    lock.lock()
    defer { lock.unlock() }
    self.listener = listener
  }

  func open(_ id: String) {
    lock.lock()
    let listener = self.listener
    if listener == nil {
      unheard = id
    }
    lock.unlock()
    listener?(id)
  }
}
