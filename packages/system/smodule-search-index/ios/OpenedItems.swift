import Foundation

/// Stands between the system, which names an opened item once, and the app, which may still be starting.
final class OpenedItems {
  static let shared = OpenedItems()

  private let lock = NSLock()
  private var listener: ((String) -> Void)?
  private var unheard: String?

  /// The item that came before anybody listened: it started the app.
  var launchItem: String? {
    lock.lock()
    defer { lock.unlock() }
    return unheard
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
