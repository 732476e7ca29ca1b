Pod::Spec.new do |s|
  s.name           = 'KivoStorage'
  s.version        = '1.0.0'
  s.summary        = 'What the app keeps stays on this phone'
  s.author         = 'Torvan'
  s.homepage       = 'https://localhost'
  s.license        = 'Proprietary'
  s.platforms      = { :ios => '16.4' }
  s.swift_version  = '5.9'
  s.source         = { :path => '.' }
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.source_files   = '**/*.swift'
  # The app's own code imports it by name.
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }
end
