// Certificates for the test servers, made when a test first needs them. The program trusts them by itself.
//
//     TestHttpServer impostor(answer, Certificate::ofAnotherHost);
#pragma once
#include <QString>

enum class Certificate {
    none, ///< the server knows no TLS
    trusted,
    unknown,      ///< right for this host, but vouched for by nobody
    ofAnotherHost ///< trusted, but made for another name
};

/// A PEM file with the certificate and its key. No text for `none`.
QString certificateFile(Certificate);
