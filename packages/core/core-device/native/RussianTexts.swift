internal import ExpoModulesCore
import Foundation

private let translations = [
  // The button above a number pad.
  "Done": "Готово",
  "Next": "Далее",
  // VoiceOver reads these roles and states.
  "busy": "занято",
  "checkbox": "флажок",
  "checked": "выбрано",
  "expanded": "развёрнуто",
  "mixed": "выбрано частично",
  "radio button": "переключатель",
  "unchecked": "не выбрано",
]

private class RussianBundle: Bundle, @unchecked Sendable {
  override func localizedString(forKey key: String, value: String?, table: String?) -> String {
    value.flatMap { translations[$0] } ?? super.localizedString(forKey: key, value: value, table: table)
  }
}

/// Translates what VoiceOver says about links in texts. React Native doesn't look for these texts in its bundle, so this
/// replaces the method that returns them.
private func translateLinkHints() {
  let hints: [NSString: NSString] = [
    "%ld links found, swipe to move to the first link.": "Ссылок: %ld. Смахните, чтобы перейти к первой.",
    "Link %ld of %ld.": "Ссылка %ld из %ld.",
    "One link found, swipe to move to the link.": "Есть ссылка. Смахните, чтобы перейти к ней.",
  ]
  let translate: @convention(block) (AnyObject, NSString, NSString) -> NSString = { _, hint, _ in hints[hint] ?? hint }
  let selector = NSSelectorFromString("RCTLocalizedString:withDescription:")
  if let method = class_getClassMethod(NSClassFromString("RCTLocalizationProvider"), selector) {
    method_setImplementation(method, imp_implementationWithBlock(translate))
  }
}

/// Translates the texts that React Native itself shows, because it contains them only in English.
class RussianTexts: Module {
  /// As long as this object exists, iOS returns the same one to React Native.
  private var bundle: Bundle?

  func definition() -> ModuleDefinition {
    Name("RussianTexts")

    OnCreate {
      translateLinkHints()
      guard let owner = NSClassFromString("RCTI18nStringsAnchor"),
        let url = Bundle(for: owner).url(forResource: "RCTI18nStrings", withExtension: "bundle"),
        let bundle = Bundle(url: url)
      else {
        return
      }
      object_setClass(bundle, RussianBundle.self)
      self.bundle = bundle
    }
  }
}
