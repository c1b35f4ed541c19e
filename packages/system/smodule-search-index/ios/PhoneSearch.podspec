Pod::Spec.new do |s|
  s.name           = 'PhoneSearch'
  s.version        = '1.0.0'
  s.summary        = 'Shops and restaurants in the search of the phone'
  s.license        = 'UNLICENSED'
  s.author         = 'Torven'
  s.homepage       = 'https://torven.example'
  s.platforms      = {:ios => '16.4'}
  s.swift_version  = '5.9'
  s.source         = {:git => ''}
  s.static_framework = true

  s.dependency 'ExpoModulesCore'

  s.source_files = '**/*.swift'
  s.pod_target_xcconfig = {'DEFINES_MODULE' => 'YES'}
end
